/*
 * Checks that the checkbox follows `toggleStatus` when an owner takes a tap back, before or after
 * the change was rendered.
 */
import { inputBinding, outputBinding } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ToggleComponent } from './toggle.component';

it.each(['later', 'at once'])('shows a change until the owner refuses it %s', async (time) => {
  const changed = vi.fn();
  const fixture = TestBed.createComponent(ToggleComponent, {
    bindings: [inputBinding('toggleStatus', () => true), outputBinding('toggleChange', changed)],
  });
  await fixture.whenStable();
  const box: HTMLInputElement = fixture.nativeElement.querySelector('input');
  box.click();
  // Without this wait, the status goes from true to false and back before the effect runs, which
  // must still check the box again.
  if (time === 'later') await fixture.whenStable();
  expect(changed).toHaveBeenCalledExactlyOnceWith(false);
  expect(box.checked).toBe(false);
  fixture.componentInstance.toggleStatus.set(true);
  await fixture.whenStable();
  expect(box.checked).toBe(true);
});
