/** Whether a tap that reached an element was meant for a control inside it, such as a button in a row. */
export function isForInnerControl({ target, currentTarget }: Event): boolean {
  const control = (target as Element).closest(
    'a, button, input, label, select, textarea, [role=slider]',
  );
  return control !== currentTarget && (currentTarget as Element).contains(control);
}
