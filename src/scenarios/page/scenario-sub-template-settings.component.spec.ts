/*
 * Drives the settings page through its DOM and checks what becomes of the open scenario, or which
 * warning appears. The scenario exists twice here: as the input of the component and as the open
 * state behind `ScenarioActions` and `OpenScenarioService`. The first two tests let these differ
 * and expect edits to build on the open state. The last one makes both agree and looks only at the
 * page.
 */
import { inputBinding } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { StoreService } from '@hb/core/store';
import {
  addScenario,
  OpenScenarioService,
  type Scenario,
  ScenarioActions,
} from '@hb/scenarios/data';
import { provideFakeHome } from '@hb/testing';
import { ScenarioSubTemplateSettingsComponent } from './scenario-sub-template-settings.component';

it('keeps a change that is not shown yet when the next one comes', async () => {
  TestBed.configureTestingModule({ providers: [provideFakeHome()] });
  const scenario = { uid: 's', label: 'A', active: true };
  // Without an open scenario of the same uid, the component would drop each edit.
  TestBed.inject(ScenarioActions).setCurrentScenario(scenario);
  const fixture = TestBed.createComponent(ScenarioSubTemplateSettingsComponent);
  fixture.componentRef.setInput('scenario', scenario);
  await fixture.whenStable();
  const page: HTMLElement = fixture.nativeElement;
  const name = page.querySelector('input')!;
  name.value = 'B';
  name.dispatchEvent(new Event('input'));
  // Nothing renews the input between the two edits, so it still says "A". Built on the input, this
  // second edit would bring back the label "A"; built on the open scenario, it keeps "B".
  page.querySelector<HTMLElement>('.scenario-settings__buttons button')!.click();
  expect(TestBed.inject(OpenScenarioService).scenario()).toEqual({
    uid: 's',
    label: 'B',
    active: false,
  });
});

it('still changes a new scenario that has got its uid while another page covered this one', async () => {
  TestBed.configureTestingModule({ providers: [provideFakeHome()] });
  const scenario = { label: 'A', active: true };
  const fixture = TestBed.createComponent(ScenarioSubTemplateSettingsComponent, {
    bindings: [inputBinding('scenario', () => scenario), inputBinding('isNew', () => true)],
  });
  await fixture.whenStable();
  // From here the open scenario has the uid "s", while the bound input still has none. The edit
  // passes despite this difference because `isNew` is set.
  TestBed.inject(ScenarioActions).setCurrentScenario({ ...scenario, uid: 's' });
  fixture.nativeElement.querySelector('.scenario-settings__buttons button').click();
  expect(TestBed.inject(OpenScenarioService).scenario()).toMatchObject({ uid: 's', active: false });
});

// Each row spoils one part of a scenario that is otherwise complete, so only the reason in that
// row can apply.
it.each([
  ['a name', { label: '  ' }, 'NO_NAME'],
  ['a name of its own', { label: 'B ' }, 'DUPLICATE_NAME'],
  ['a trigger', { triggers: [] }, 'NO_TRIGGER'],
  ['an action', { actions: [] }, 'NO_ACTION'],
])('says that it cannot be saved without %s', async (_, change, reason) => {
  TestBed.configureTestingModule({ providers: [provideFakeHome()] });
  const task = { uid: 't', category: 'SWITCH' };
  const whole = { uid: 's', label: 'A', triggers: [task], actions: [task] };
  const scenario: Scenario = { ...whole, ...change };
  // Takes the name "B". The row with "B " expects a duplicate all the same, so the trailing space
  // must not make a name unique.
  TestBed.inject(StoreService).dispatch(addScenario({ uid: 'other', label: 'B' }));
  TestBed.inject(ScenarioActions).setCurrentScenario(scenario);
  // A scenario that is not new also needs changes before it can be saved. With `isNew` set, a lack
  // of changes cannot be what locks the button.
  const fixture = TestBed.createComponent(ScenarioSubTemplateSettingsComponent, {
    bindings: [inputBinding('scenario', () => scenario), inputBinding('isNew', () => true)],
  });
  await fixture.whenStable();
  const page: HTMLElement = fixture.nativeElement;
  expect(page.textContent).toContain(`SCENARIO.WARNING.${reason}`);
  expect(page.querySelector<HTMLButtonElement>('.scenario-settings__save button')!.disabled).toBe(
    true,
  );
});
