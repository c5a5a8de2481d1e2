/*
 * Checks the order of the rows on the page where the type is chosen. The edited task goes into the
 * store first, the page is then created with three choices, and the texts of its rows are compared
 * with the German ones expected.
 */
import { inputBinding } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { createTaskRecord, ScenarioActions, ScenarioTaskKind } from '@hb/scenarios/data';
import { provideFakeHome, useGermanTexts } from '@hb/testing';
import { ScenarioTaskSelectComponent } from './scenario-task-select.component';

const { SCENARIO_TRIGGER: taskCategory } = ScenarioTaskKind;

// TIME is the last of the three choices and moves up as the previous type. ENERGY_TOTAL is not
// among them, so the given order stays.
it.each([
  ['comes first', 'TIME', ['Uhrzeit', 'Auf Knopfdruck', 'Sonne']],
  [
    'is not offered where no page can set it',
    'ENERGY_TOTAL',
    ['Auf Knopfdruck', 'Sonne', 'Uhrzeit'],
  ],
])('the type of the edited task %s: %s', async (_, type, expected) => {
  TestBed.configureTestingModule({ providers: [provideFakeHome()] });
  useGermanTexts();
  TestBed.inject(ScenarioActions).initializeTaskCreation({
    taskCategory,
    entryPoint: taskCategory,
    allowedTaskTypes: [],
    previousValue: createTaskRecord(type, {}),
  });
  const fixture = TestBed.createComponent(ScenarioTaskSelectComponent, {
    bindings: [
      inputBinding('taskCategory', () => taskCategory),
      inputBinding('choices', () => ['MANUAL', 'ASTRO_TIME', 'TIME']),
    ],
  });
  await fixture.whenStable();
  const rows: HTMLElement[] = [
    ...fixture.nativeElement.querySelectorAll('hbc-list-view-content-item'),
  ];
  expect(rows.map(({ textContent }) => textContent.trim())).toEqual(expected);
});
