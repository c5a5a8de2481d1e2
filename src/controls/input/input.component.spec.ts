/*
 * Renders the text field with the bindings that each test picks, edits it through the harness or
 * the browser, and compares messages, validity and emitted texts. `show` has to run first: it
 * clears the shared spy and replaces `fixture` and `input`, so call counts start at zero.
 */
import { Binding, inputBinding, outputBinding, signal } from '@angular/core';
import { ComponentFixture, TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { userEvent } from 'vitest/browser';
import { CheckedText } from './checked-text';
import { InputComponent } from './input.component';
import { InputHarness } from './input.harness';

describe('InputComponent', () => {
  const entered = vi.fn();
  let fixture: ComponentFixture<InputComponent>;
  let input: InputHarness;

  async function show(...bindings: Binding[]): Promise<void> {
    entered.mockClear();
    fixture = TestBed.createComponent(InputComponent, {
      bindings: [outputBinding('textChange', entered), ...bindings],
    });
    await fixture.whenStable();
    input = new InputHarness(fixture.nativeElement);
  }

  const checks = [
    inputBinding('minLength', () => 4),
    inputBinding('minLengthErrorMessage', () => 'short'),
    inputBinding('maxLength', () => '6'),
    inputBinding('maxLengthErrorMessage', () => 'long'),
    inputBinding('pattern', () => '[0-9 ]+'),
    inputBinding('patternErrorMessage', () => 'letters'),
  ];

  // An empty text skips the checks. '1a' is shorter than 4 and has a letter, so it fails two at
  // once; '1234567' is one over the limit of 6.
  it.each([
    { text: '', messages: [] },
    { text: '12 34', messages: [] },
    { text: '1a', messages: ['short', 'letters'] },
    { text: '1234567', messages: ['long'] },
  ])('checks "$text"', async ({ text, messages }) => {
    await show(...checks);
    input.enter(text);
    // Validity and the emitted text are set during the input event, so they are read before
    // rendering; the messages need it.
    expect(fixture.componentInstance.valid()).toBe(!messages.length);
    expect(entered).toHaveBeenCalledExactlyOnceWith(text.slice(0, 6));
    await fixture.whenStable();
    expect(input.messages).toEqual(messages);
  });

  it('takes a text that is too long when it can say so', async () => {
    await show(...checks);
    input.field.focus();
    // Inserts as typing does, so a native length limit would drop the seventh digit. Setting
    // `value`, as `enter` does, passes such a limit.
    document.execCommand('insertText', false, '1234567');
    await fixture.whenStable();
    expect(input.messages).toEqual(['long']);
  });

  it('shows what a text from the screen fails, but counts it as valid until it is edited', async () => {
    await show(
      ...checks,
      inputBinding('text', () => 'ab'),
    );
    expect(input.messages).toEqual(['short', 'letters']);
    // Only an edit updates `valid`, whereas the messages follow the text itself.
    expect(fixture.componentInstance.valid()).toBe(true);
    expect(entered).not.toHaveBeenCalled();
  });

  // The string becomes '^ab$' and misses 'abc'; the compiled expression may match anywhere. '('
  // does not compile, so it checks nothing. The first case is invalid even though its message is
  // empty.
  it.each([
    { pattern: '^ab', text: 'abc', valid: false },
    { pattern: /b/g, text: 'abc', valid: true },
    { pattern: '(', text: 'abc', valid: true },
  ])('takes $pattern for "$text"', async ({ pattern, text, valid }) => {
    await show(inputBinding('pattern', () => pattern));
    input.enter(text);
    // The same text again, since a global expression keeps its position between calls of `test`;
    // the result must not alternate.
    input.enter(text);
    expect(fixture.componentInstance.valid()).toBe(valid);
  });

  it('leaves out characters that are not allowed', async () => {
    await show(
      inputBinding('restrict', () => '0-9'),
      inputBinding('text', () => '12'),
    );
    input.enter('12a');
    await fixture.whenStable();
    expect(input.text).toBe('12');
    expect(entered).toHaveBeenCalledExactlyOnceWith('12');
  });

  it('ends the writing with the enter key', async () => {
    const left = vi.fn();
    await show(outputBinding('onBlur', left));
    input.field.focus();
    // Fires the form's submit event, as enter does in a form.
    input.field.form!.requestSubmit();
    expect(left).toHaveBeenCalledOnce();
  });

  it('checks a text at once, but waits for a pause to say what is wrong', async () => {
    // Providers must be set before `show` creates the component, after which TestBed accepts no
    // more.
    TestBed.configureTestingModule({ providers: [provideTranslateService()] });
    const taken = signal('Flur');
    // Answers false for an empty text, 'TAKEN' for the taken name and true otherwise, with a pause
    // of 50 ms instead of 800.
    const name = new CheckedText((text) => text !== '' && (text !== taken() || 'TAKEN'), 50);
    await show(inputBinding('checkedText', () => name));
    const outcome = async (text: string) => {
      input.enter(text);
      await fixture.whenStable();
      return [name.text(), name.valid(), input.messages];
    };
    expect(await outcome(' Flur ')).toEqual(['Flur', false, []]);
    await vi.waitFor(() => expect(input.messages).toEqual(['TAKEN']));
    expect(await outcome('Bad')).toEqual(['Bad', true, []]);
    // The check reads this signal, so 'Bad' turns invalid without another edit.
    taken.set('Bad');
    expect(name.valid()).toBe(false);
    expect(await outcome('')).toEqual(['', false, []]);
  });

  it('reveals a password, and leaves other types alone', async () => {
    TestBed.configureTestingModule({ providers: [provideTranslateService()] });
    const type = signal('password');
    await show(
      inputBinding('type', type),
      inputBinding('showPasswordOption', () => true),
    );
    const eye = fixture.nativeElement.querySelector('button');
    input.field.focus();
    // The first click turns 'password' into 'text', the second turns it back; the focus must stay
    // in the field both times.
    for (const shown of ['text', 'password']) {
      await userEvent.click(eye);
      await fixture.whenStable();
      expect(input.field.type).toBe(shown);
      expect(document.activeElement).toBe(input.field);
    }
    type.set('tel');
    await fixture.whenStable();
    eye.click();
    await fixture.whenStable();
    expect(input.field.type).toBe('tel');
  });
});
