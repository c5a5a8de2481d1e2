/*
 * Checks the conversion between hexadecimal text and colour components, and the reading of a
 * computed colour from a real element.
 */
import { ElementRef } from '@angular/core';
import * as ColorUtils from './colors';

describe('ColorUtils', () => {
  // Three digits are doubled, so 0F8 reads as 00FF88; five digits fit neither length and give
  // null.
  it.each([
    ['#0F8', false, [0, 255, 136]],
    ['00ff88', true, [0, 1, 136 / 255]],
    ['#00ff8', true, null],
  ])('reads %s', (hex, normalized, expected) => {
    expect(ColorUtils.hexToRgb(hex, normalized)).toEqual(expected);
  });

  it('writes hexadecimal colours', () => {
    expect(ColorUtils.rgbToHex(0, 255, 136)).toBe('#00ff88');
  });

  it('reads a colour from the page', () => {
    const host = document.createElement('div');
    host.innerHTML = '<i class="warm" style="color: #010203"></i>';
    // Computed styles need an element that is attached to the document.
    document.body.append(host);
    expect(ColorUtils.getColorCodeFromDOM(new ElementRef(host), 'warm')).toBe('rgb(1, 2, 3)');
    expect(ColorUtils.getColorCodeFromDOM(new ElementRef(host), 'cold')).toBeUndefined();
    host.remove();
  });
});
