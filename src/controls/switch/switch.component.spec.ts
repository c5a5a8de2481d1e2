/*
 * Taps a switch once per case and compares everything it reported since its creation, in order,
 * with the expected list. Both outputs write to one list, so a change must come before its click.
 */
import { inputBinding, outputBinding } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { SwitchComponent } from './switch.component';

describe('SwitchComponent', () => {
  // A null state counts as off. With changeStateOnClick false, the click still reports, but with
  // the unchanged state.
  it.each([
    { active: false, reports: ['change true', 'click true'] },
    { active: null, reports: ['change true', 'click true'] },
    { active: true, reports: ['change false', 'click false'] },
    { active: true, changeStateOnClick: false, reports: ['click true'] },
    { active: true, disabled: true, reports: [] },
  ])('reports a tap: %o', async ({ reports, ...inputs }) => {
    const reported: string[] = [];
    const fixture = TestBed.createComponent(SwitchComponent, {
      bindings: [
        ...Object.entries(inputs).map(([name, value]) => inputBinding(name, () => value)),
        outputBinding('activeChange', (active) => reported.push(`change ${active}`)),
        outputBinding('onClick', (active) => reported.push(`click ${active}`)),
      ],
    });
    await fixture.whenStable();
    fixture.nativeElement.querySelector('[data-test=toggle]').click();
    expect(reported).toEqual(reports);
  });
});
