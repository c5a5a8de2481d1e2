import { ElementRef } from '@angular/core';

export type Rgb = [red: number, green: number, blue: number];

/** Reads 3 or 6 hexadecimal digits. The components reach from 0 to 1, or to 255 unless normalized. */
export function hexToRgb(hex: string, normalized = true): Rgb | null {
  const digits = /^#?([0-9a-f]{3}|[0-9a-f]{6})$/i.exec(hex)?.[1];
  if (!digits) return null;
  const pairs = digits.length === 3 ? digits.replace(/./g, '$&$&') : digits;
  const component = (at: number) => parseInt(pairs.slice(at, at + 2), 16) / (normalized ? 255 : 1);
  return [component(0), component(2), component(4)];
}

export function rgbToHex(red: number, green: number, blue: number): string {
  return `#${componentToHex(red)}${componentToHex(green)}${componentToHex(blue)}`;
}

export function componentToHex(component: number): string {
  return component.toString(16).padStart(2, '0');
}

/** The computed style value of the first element inside `elementRef` that carries the class. */
export function getColorCodeFromDOM(
  elementRef: ElementRef<HTMLElement> | undefined,
  className: string,
  property = 'color',
): string | undefined {
  const element = elementRef?.nativeElement.getElementsByClassName(className)[0];
  return (element && getComputedStyle(element).getPropertyValue(property)) || undefined;
}
