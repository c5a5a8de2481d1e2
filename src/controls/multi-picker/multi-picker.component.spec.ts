/*
 * Walks a picker with two columns through three taps and compares the field's text and the panel's
 * state after each.
 */
import { inputBinding, outputBinding } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { MultiWheelColumn } from '../multi-wheel/multi-wheel-column';
import { MultiWheelHarness } from '../multi-wheel/multi-wheel.harness';
import { MultiPickerComponent } from './multi-picker.component';

it('closes once every list has a choice', async () => {
  const changed = vi.fn();
  const columns = [new MultiWheelColumn(['a', 'b']), new MultiWheelColumn(['1', '2'])];
  const fixture = TestBed.createComponent(MultiPickerComponent, {
    bindings: [inputBinding('columns', () => columns), outputBinding('selectionChanged', changed)],
  });
  await fixture.whenStable();
  const picker = new MultiWheelHarness(fixture.nativeElement);
  picker.open();
  // The second tap on 'b' repeats the choice, so selectItem returns early. The text stays empty
  // until '1' fills the other column; then it is 'b1', as the separator is empty, and the panel
  // closes.
  for (const { option, text, isOpen } of [
    { option: 'b', text: '', isOpen: true },
    { option: 'b', text: '', isOpen: true },
    { option: '1', text: 'b1', isOpen: false },
  ]) {
    await fixture.whenStable();
    picker.tap(option);
    await fixture.whenStable();
    expect([picker.text, picker.isOpen]).toEqual([text, isOpen]);
  }
  // Three taps give two events, for the repeated 'b' emits nothing.
  expect(changed.mock.calls).toEqual([[columns[0]], [columns[1]]]);
});
