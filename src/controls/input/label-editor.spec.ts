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
    editor.finish();
    return [editor.text(), save.mock.calls.flat()];
  };
  expect(write('Lampe ')).toEqual(['Lampe', []]);
  expect(write('Licht')).toEqual(['Licht', ['Licht']]);
  expect(write('')).toEqual(['Licht', ['Licht']]);
  expect(write('Lampe')).toEqual(['Lampe', ['Licht', 'Lampe']]);

  label.set('Licht');
  expect(write('Flur')).toEqual(['Flur', ['Licht', 'Lampe', 'Flur']]);
  refused.set({});
  expect(editor.text()).toBe('Licht');
  expect(write('Flur')[1]).toHaveLength(4);
});
