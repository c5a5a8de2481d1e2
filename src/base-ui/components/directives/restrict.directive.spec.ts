/*
 * Types real keys into a field that allows only digits but starts as "12:5", so the tests also
 * show that forbidden characters already there may stay.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { userEvent } from 'vitest/browser';
import { RestrictDirective } from './restrict.directive';

@Component({ imports: [RestrictDirective], template: `<input hbcRestrict="0-9" value="12:5" />` })
class FieldComponent {}

describe('RestrictDirective', () => {
  async function edit(keys: string) {
    const { nativeElement } = TestBed.createComponent(FieldComponent);
    const field: HTMLInputElement = nativeElement.querySelector('input');
    field.focus();
    // Puts the cursor between "2" and ":", so Backspace takes the 2 and Delete the colon.
    field.setSelectionRange(2, 2);
    await userEvent.keyboard(keys);
    return field;
  }

  it.each([
    ['7', '127:5'],
    ['a', '12:5'],
    ['{Backspace}', '1:5'],
    ['{Delete}', '125'],
  ])('after %s holds %s', async (keys, expected) => {
    expect((await edit(keys)).value).toBe(expected);
  });

  it('judges every inserted character, against the newest text', async () => {
    const field = await edit('7');
    field.value = '30'; // Set by the app
    field.dispatchEvent(new Event('beforeinput'));
    // Against "30", the shared "3" and "0" fall away and "a1" is left, which fails because of its
    // first character.
    field.value = '3a10';
    field.dispatchEvent(new Event('input'));
    expect(field.value).toBe('30');
  });
});
