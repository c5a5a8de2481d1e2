/*
 * Drives the suggestions field in a browser with three rooms, first through texts set by the
 * harness, then through real clicks and keys. What the component emits is logged in `events`,
 * which is emptied before each test gets its own fixture. The tests await `whenStable` before they
 * read entries, as signal changes show only after rendering.
 */
import { inputBinding, outputBinding } from '@angular/core';
import { ComponentFixture, TestBed } from '@angular/core/testing';
import { userEvent } from 'vitest/browser';
import { InputHarness } from '../input/input.harness';
import { InputSuggestionsComponent } from './input-suggestions.component';

describe('InputSuggestionsComponent', () => {
  const rooms = ['Kitchen', 'Bedroom', 'Bathroom (ba)'];
  const events: string[] = [];
  let fixture: ComponentFixture<InputSuggestionsComponent>;
  let input: InputHarness;

  const entries = () =>
    [...fixture.nativeElement.querySelectorAll('[role=option]')] as HTMLElement[];
  // Puts stars around spans that have a class, the matches: 'ba' splits the last room into '',
  // 'Ba', 'throom (', 'ba' and ')'.
  const markup = (entry: HTMLElement) =>
    [...entry.querySelectorAll('span')]
      .map(({ className, textContent }) => (className ? `*${textContent}*` : textContent))
      .join('');

  beforeEach(async () => {
    events.length = 0;
    fixture = TestBed.createComponent(InputSuggestionsComponent, {
      bindings: [
        inputBinding('suggestions', () => rooms),
        inputBinding('maxLength', () => 5),
        outputBinding('textChange', (text) => events.push(`text ${text}`)),
        outputBinding('onBlur', () => events.push('blur')),
      ],
    });
    await fixture.whenStable();
    input = new InputHarness(fixture.nativeElement);
  });

  // An empty search matches every room; otherwise the typed text leads the matches. 'Kitchen'
  // equals a room, so nothing is offered, while 'kitchen' differs in case. '(' and '.' are
  // escaped, so '.' finds nothing.
  it.each([
    { text: '', shown: rooms },
    { text: 'ba', shown: ['*ba*', '*Ba*throom (*ba*)'] },
    { text: 'Kitchen', shown: [] },
    { text: 'kitchen', shown: ['*kitchen*', '*Kitchen*'] },
    { text: '(', shown: ['*(*', 'Bathroom *(*ba)'] },
    { text: '.', shown: [] },
  ])('offers what contains "$text"', async ({ text, shown }) => {
    input.enter(text);
    await fixture.whenStable();
    expect(entries().map(markup)).toEqual(shown);
  });

  it('takes an entry that is clicked with a mouse', async () => {
    await userEvent.click(input.field);
    await fixture.whenStable();
    await userEvent.click(entries()[1]);
    await fixture.whenStable();
    expect(input.text).toBe('Bedroom');
    // `maxLength` cuts only what is emitted; the field keeps 'Bedroom'. A 'blur' here would mean
    // that the click took the focus.
    expect(events).toEqual(['text Bedro']);
    expect(document.activeElement).toBe(input.field);
    expect(entries()).toEqual([]);
  });

  it('takes an entry by keyboard, and closes when the focus leaves', async () => {
    await userEvent.click(input.field);
    // A step up from the field, -1, wraps around to the last of three entries, index 2.
    await userEvent.keyboard('{ArrowUp}');
    await fixture.whenStable();
    await userEvent.keyboard('{Enter}');
    await fixture.whenStable();
    expect(input.text).toBe('Bathroom (ba)');
    await userEvent.keyboard('{Backspace}');
    await fixture.whenStable();
    expect(entries()).not.toEqual([]);
    await userEvent.tab();
    await fixture.whenStable();
    expect(entries()).toEqual([]);
  });

  it('ends the writing with the enter key', async () => {
    await userEvent.click(input.field);
    // No room contains 'Attic', so there is no entry to take and enter blurs the field.
    await userEvent.keyboard('Attic{Enter}');
    await fixture.whenStable();
    expect([input.text, entries(), document.activeElement]).toEqual(['Attic', [], document.body]);
  });
});
