import { inputBinding, outputBinding } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ToggleComponent } from './toggle.component';

it('shows a change at once, and the old state when the owner refuses it later', async () => {
  const changed = vi.fn();
  const fixture = TestBed.createComponent(ToggleComponent, {
    bindings: [inputBinding('toggleStatus', () => true), outputBinding('toggleChange', changed)],
  });
  await fixture.whenStable();
  const box: HTMLInputElement = fixture.nativeElement.querySelector('input');
  box.click();
  await fixture.whenStable();
  expect(changed).toHaveBeenCalledExactlyOnceWith(false);
  expect(box.checked).toBe(false);
  fixture.componentInstance.toggleStatus.set(true);
  await fixture.whenStable();
  expect(box.checked).toBe(true);
});
