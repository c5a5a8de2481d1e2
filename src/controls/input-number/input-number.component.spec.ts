/*
 * Types into the number field and checks what it reports and then shows. The first test feeds each
 * report back into the bound value, as a screen would, so the text shown is the result of the
 * whole round. The second uses real clicks and keys, since it is about focus.
 */
import { inputBinding, outputBinding, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { userEvent } from 'vitest/browser';
import { InputHarness } from '../input/input.harness';
import { InputNumberComponent } from './input-number.component';

describe('InputNumberComponent', () => {
  // With `restrict` set, the allowed characters are parsed as a whole number, so "0042" gives 42,
  // and a lone "a" gives an empty text although it is allowed. For "12a" the report equals the
  // starting 12, so the signal does not change and the binding alone could not remove the "a".
  it.each([
    { restrict: '0-9', entered: '127', reported: 127, shown: '127' },
    { restrict: '0-9', entered: '0042', reported: 42, shown: '42' },
    { restrict: '0-9', entered: '12a', reported: 12, shown: '12' },
    { restrict: '0-9', entered: '', reported: '', shown: '' },
    { restrict: 'a-z0-9', entered: 'a', reported: '', shown: '' },
    { restrict: null, entered: '12a', reported: '12a', shown: '12a' },
  ])('reports $reported for "$entered"', async ({ restrict, entered, reported, shown }) => {
    const value = signal<number | string>(12);
    const fixture = TestBed.createComponent(InputNumberComponent, {
      bindings: [
        inputBinding('value', value),
        inputBinding('restrict', () => restrict),
        outputBinding<number | string>('valueChange', (change) => value.set(change)),
      ],
    });
    await fixture.whenStable();
    const input = new InputHarness(fixture.nativeElement);
    input.enter(entered);
    expect(value()).toBe(reported);
    await fixture.whenStable();
    expect(input.text).toBe(shown);
  });

  it('ends the writing with the enter key, and tells the page around', async () => {
    const page = document.createElement('div');
    const finished = vi.fn();
    page.addEventListener('submit', finished);
    const fixture = TestBed.createComponent(InputNumberComponent);
    await fixture.whenStable();
    // The field has to be inside `page` and in the document before the click, so that it can take
    // the focus and its `submit` event can bubble up to the listener.
    document.body.append(page);
    page.append(fixture.nativeElement);
    await userEvent.click(fixture.nativeElement.querySelector('input'));
    await userEvent.keyboard('7{Enter}');
    // The body is the active element once the field has lost the focus.
    expect([finished.mock.calls.length, document.activeElement]).toEqual([1, document.body]);
    // The test added this element itself, so TestBed does not remove it.
    page.remove();
  });
});
