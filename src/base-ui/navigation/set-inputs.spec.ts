/*
 * Creates a small component at run time, hands it records through `setInputs` and checks the drawn
 * text, the plain field and the errors.
 */
import { ChangeDetectionStrategy, Component, input, output, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { setInputs } from './set-inputs';

@Component({
  selector: 'hbb-test-screen',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `{{ title() }} {{ amount() }}`,
})
class TestScreenComponent {
  readonly title = input('untitled');
  /**
   * A record reaches this input only as `count`. The name `amount` would be refused, since it
   * finds a signal under a name that is not declared.
   */
  readonly amount = input<number | null>(1, { alias: 'count' });
  readonly visible = signal(false);
  readonly chosen = output();
  onClose?: () => void;
}

describe('setInputs', () => {
  function create() {
    const ref = TestBed.createComponent(TestScreenComponent).componentRef;
    const text = () => {
      // New input values reach the text only by drawing, so each reading draws first.
      ref.changeDetectorRef.detectChanges();
      return ref.location.nativeElement.textContent;
    };
    return { ref, text };
  }

  it('sets declared inputs by their public names and callbacks as properties', () => {
    const { ref, text } = create();
    const onClose = vi.fn();
    setInputs(ref, { title: 'Kitchen', count: 3, onClose });
    expect(text()).toBe('Kitchen 3');
    expect(ref.instance.onClose).toBe(onClose);
  });

  it('leaves out absent values, and null unless it is wanted', () => {
    const { ref, text } = create();
    setInputs(ref, { title: undefined, count: null });
    expect(text()).toBe('untitled 1');
    setInputs(ref, { count: null }, true);
    // `title` was skipped as undefined and keeps its default; the wanted null draws as nothing,
    // which leaves the space between the two values.
    expect(text()).toBe('untitled ');
  });

  it.each(['visible', 'chosen'])('refuses to overwrite the field %s', (name) => {
    expect(() => setInputs(create().ref, { [name]: true })).toThrow(`${name} is no input`);
  });
});
