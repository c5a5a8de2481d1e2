/*
 * Tests the name editor without a component, with signals for the stored name and the refusal and
 * a spy for `save`. The editor injects `DestroyRef`, so it is created in an injection context.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { LabelEditor } from './label-editor';

it('sends each name that a user leaves in the field, also the old one', () => {
  const label = signal('Lampe');
  const refused = signal({});
  const save = vi.fn();
  const editor = TestBed.runInInjectionContext(() => new LabelEditor({ label, refused, save }));
  const write = (text: string) => {
    editor.type(text);
    editor.finish();
    // The second call finds no typed text and must not save again.
    editor.finish();
    return [editor.text(), save.mock.calls.flat()];
  };
  expect(write('Lampe ')).toEqual(['Lampe', []]);
  expect(write('Licht')).toEqual(['Licht', ['Licht']]);
  expect(write('')).toEqual(['Licht', ['Licht']]);
  // The old name counts as a change, because it is compared with 'Licht', which was sent last.
  expect(write('Lampe')).toEqual(['Lampe', ['Licht', 'Lampe']]);

  label.set('Licht');
  expect(write('Flur')).toEqual(['Flur', ['Licht', 'Lampe', 'Flur']]);
  // A new object is news even with equal content. It clears the sent name, so 'Flur' can be sent
  // again.
  refused.set({});
  expect(editor.text()).toBe('Licht');
  expect(write('Flur')[1]).toHaveLength(4);
});

it('keeps a name that got lost in the field, until there is news', () => {
  const label = signal('Lampe');
  const refused = signal<{ label?: string; isLost?: boolean }>({});
  const save = vi.fn();
  const editor = TestBed.runInInjectionContext(() => new LabelEditor({ label, refused, save }));
  const lose = (name?: string) => {
    refused.set({ label: name, isLost: true });
    return [editor.label(), editor.text()];
  };
  expect(lose()).toEqual(['Lampe', 'Lampe']);
  editor.type('Flur');
  editor.finish();
  expect(lose('Flur')).toEqual(['Lampe', 'Flur']);
  // `finish` sends only typed text, and there is none now; `leaveField` also takes the lost name.
  editor.finish();
  expect(save).toHaveBeenCalledTimes(1);
  editor.leaveField();
  expect(save).toHaveBeenCalledTimes(2);
  expect(lose('Flur')).toEqual(['Lampe', 'Flur']);
  label.set('Licht');
  expect(editor.text()).toBe('Licht');
});

it('sends a name while the user goes on writing, and leaves the field alone', () => {
  vi.useFakeTimers();
  const save = vi.fn();
  const label = signal('Lampe');
  const editor = TestBed.runInInjectionContext(() => new LabelEditor({ label, save, pause: 1000 }));
  editor.type('Omas ');
  vi.advanceTimersByTime(999);
  expect(save).not.toHaveBeenCalled();
  vi.advanceTimersByTime(1);
  // The timer sent the trimmed name but kept the typed text, so the stored name's arrival must not
  // remove the blank.
  label.set('Omas');
  expect([editor.text(), editor.label()]).toEqual(['Omas ', 'Omas']);
  editor.type('Omas Haus');
  editor.finish();
  expect(save.mock.calls.flat()).toEqual(['Omas', 'Omas Haus']);
  vi.useRealTimers();
});
