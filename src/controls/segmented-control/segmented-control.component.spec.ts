/*
 * Renders a row from frozen records, taps a segment and checks the marks and the report. Writing
 * to a frozen record throws in a module, so the component has to work on copies.
 */
import { inputBinding, outputBinding } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { SegmentedControlComponent } from './segmented-control.component';

it('selects one segment and reports it with its own fields', async () => {
  const items = Object.freeze([
    Object.freeze({ itemText: 'Day', timeFrame: 1 }),
    Object.freeze({ itemText: 'Week', timeFrame: 7, selected: true }),
    Object.freeze({ itemText: 'Month', timeFrame: 30, selected: true }),
  ]);
  const clicked = vi.fn();
  const fixture = TestBed.createComponent(SegmentedControlComponent, {
    bindings: [inputBinding('items', () => items), outputBinding('onClick', clicked)],
  });
  await fixture.whenStable();
  const buttons: HTMLElement[] = [...fixture.nativeElement.querySelectorAll('button')];
  // Goes by `aria-pressed`, which each button sets from its segment.
  const selected = () =>
    buttons.filter((b) => b.ariaPressed === 'true').map((b) => b.textContent.trim());
  // Week and Month both ask to be selected, and the first one wins.
  expect(selected()).toEqual(['Week']);
  buttons[0].click();
  await fixture.whenStable();
  expect(selected()).toEqual(['Day']);
  expect(clicked).toHaveBeenCalledExactlyOnceWith(
    expect.objectContaining({ timeFrame: 1, selected: true, itemId: 'segmented-control-item-0' }),
  );
});
