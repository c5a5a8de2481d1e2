import { Binding, inputBinding, outputBinding, signal } from '@angular/core';
import { ComponentFixture, TestBed } from '@angular/core/testing';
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

  it.each([
    { text: '', messages: [] },
    { text: '12 34', messages: [] },
    { text: '1a', messages: ['short', 'letters'] },
    { text: '1234567', messages: ['long'] },
  ])('checks "$text"', async ({ text, messages }) => {
    await show(...checks);
    input.enter(text);
    expect(fixture.componentInstance.valid()).toBe(!messages.length);
    expect(entered).toHaveBeenCalledExactlyOnceWith(text.slice(0, 6));
    await fixture.whenStable();
    expect(input.messages).toEqual(messages);
  });

  it('shows what a text from the screen fails, but counts it as valid until it is edited', async () => {
    await show(
      ...checks,
      inputBinding('text', () => 'ab'),
    );
    expect(input.messages).toEqual(['short', 'letters']);
    expect(fixture.componentInstance.valid()).toBe(true);
    expect(entered).not.toHaveBeenCalled();
  });

  it.each([
    { pattern: '^ab', text: 'abc', valid: false },
    { pattern: /b/g, text: 'abc', valid: true },
    { pattern: '(', text: 'abc', valid: true },
  ])('takes $pattern for "$text"', async ({ pattern, text, valid }) => {
    await show(inputBinding('pattern', () => pattern));
    input.enter(text);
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

  it('reveals a password, and leaves other types alone', async () => {
    const type = signal('password');
    await show(
      inputBinding('type', type),
      inputBinding('showPasswordOption', () => true),
    );
    const eye = fixture.nativeElement.querySelector('button');
    for (const shown of ['text', 'password']) {
      eye.click();
      await fixture.whenStable();
      expect(input.field.type).toBe(shown);
    }
    type.set('tel');
    await fixture.whenStable();
    eye.click();
    await fixture.whenStable();
    expect(input.field.type).toBe('tel');
  });
});
