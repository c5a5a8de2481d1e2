import { isAndroid } from '@hb/platform';

/** Android opens its keyboard over the field that was just touched. */
export function scrollFocusedFieldIntoView(): void {
  if (isAndroid()) setTimeout(() => document.activeElement?.scrollIntoView(), 200);
}
