/*
 * Drives the text area through its real `textarea` element and checks when `inputChanged` reports
 * and with which text. `show` must run first in each test, for it builds the component and fills
 * `fixture` and `box`, which `type` and the later steps use. The pause ends only when a test
 * advances the fake timers.
 */
import { Binding, inputBinding, outputBinding, signal } from '@angular/core';
import { ComponentFixture, TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { PointerHarness } from '@hb/base-ui/testing';
import { TextareaComponent } from './textarea.component';

describe('TextareaComponent', () => {
  const reported = vi.fn();
  const text = signal('');
  let fixture: ComponentFixture<TextareaComponent>;
  let box: HTMLTextAreaElement;

  async function show(...bindings: Binding[]): Promise<void> {
    // Mock and signal outlive a test, so earlier calls, a mock implementation and the last text
    // must go before a new component binds to them.
    reported.mockReset();
    text.set('');
    fixture = TestBed.createComponent(TextareaComponent, {
      bindings: [
        inputBinding('textareaContent', text),
        outputBinding('inputChanged', reported),
        ...bindings,
      ],
    });
    await fixture.whenStable();
    box = fixture.nativeElement.querySelector('textarea');
  }

  function type(content: string): void {
    box.value = content;
    box.dispatchEvent(new Event('input', { bubbles: true }));
  }

  // Only the timer functions of the pause are faked. Promises and animation frames stay real, so
  // that `whenStable` can still settle.
  beforeEach(() => vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] }));
  afterEach(() => vi.useRealTimers());

  it('reports once the user pauses, and only what is new', async () => {
    await show();
    for (const content of ['a', 'ab', 'abc']) type(content);
    vi.advanceTimersByTime(799);
    expect(reported).not.toHaveBeenCalled();
    vi.advanceTimersByTime(1);
    // By now 'abc' is reported and counts as exchanged. After 'abcd' the text is 'abc' again when
    // the pause ends, so nothing more is reported.
    for (const content of ['abcd', 'abc']) type(content);
    vi.advanceTimersByTime(800);
    expect(reported).toHaveBeenCalledExactlyOnceWith('abc');
  });

  it.each([
    {
      way: 'the focus leaves',
      leave: () => box.dispatchEvent(new FocusEvent('focusout', { bubbles: true })),
    },
    {
      way: 'a finger taps elsewhere',
      leave: () => new PointerHarness(document.body, 'touch').drag(0),
    },
    { way: 'its screen goes', leave: () => fixture.destroy() },
  ])('reports what still waits when $way', async ({ leave }) => {
    await show();
    type('abc');
    // No time is advanced, so the report can only come from leaving.
    leave();
    expect(reported).toHaveBeenCalledExactlyOnceWith('abc');
  });

  it('reports a text again that the screen has replaced meanwhile', async () => {
    await show();
    type('abc');
    vi.advanceTimersByTime(800);
    // The screen's text becomes the exchanged one, so 'abc' differs from it and is reported a
    // second time.
    text.set('from the screen');
    await fixture.whenStable();
    expect(box.value).toBe('from the screen');
    type('abc');
    vi.advanceTimersByTime(800);
    expect(reported).toHaveBeenCalledTimes(2);
  });

  it('keeps what is typed while a report comes back from the screen', async () => {
    await show();
    reported.mockImplementation((content) => text.set(content));
    type('a');
    vi.advanceTimersByTime(800);
    // The component now holds 'ab' with 'a' as exchanged. The 'a' that comes back equals the
    // exchanged text, so 'ab' stays.
    type('ab');
    await fixture.whenStable();
    expect(box.value).toBe('ab');
  });

  it('makes the placeholder its text with the first tap', async () => {
    await show(
      inputBinding('placeholder', () => 'Sicherung'),
      inputBinding('usePlaceholderAsValue', () => true),
    );
    box.click();
    expect(reported).toHaveBeenCalledExactlyOnceWith('Sicherung');
    type('');
    box.click();
    await fixture.whenStable();
    expect(box.value).toBe('');
  });

  it('says when a text that is needed is missing, but not before the user has begun', async () => {
    // With no translations loaded, the pipe returns the key itself.
    TestBed.configureTestingModule({ providers: [provideTranslateService()] });
    await show(inputBinding('isRequired', () => true));
    const error = () => fixture.nativeElement.querySelector('[role=alert]')?.textContent;
    expect(error()).toBeUndefined();
    // The order matters: blanks count as missing by themselves, the empty text only after an edit.
    for (const [content, expected] of [
      [' \n', 'TEXTAREA.MISSING'],
      ['a', undefined],
      ['', 'TEXTAREA.MISSING'],
    ]) {
      type(content!);
      await fixture.whenStable();
      expect(error()).toBe(expected);
    }
  });
});
