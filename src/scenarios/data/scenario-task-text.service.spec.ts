/*
 * Checks the German wording of scenario tasks against the real service, with a fake home for its
 * providers. Each table row feeds one public method and compares the whole text, including the
 * leading space and the brackets.
 */
import { TestBed } from '@angular/core/testing';
import { provideFakeHome, useGermanTexts } from '@hb/testing';
import type { TaskDuration } from './scenario';
import { ScenarioTaskTextService } from './scenario-task-text.service';

let texts: ScenarioTaskTextService;
beforeEach(() => {
  TestBed.configureTestingModule({ providers: [provideFakeHome()] });
  useGermanTexts();
  texts = TestBed.inject(ScenarioTaskTextService);
});

// The last two rows stay empty for different reasons: `DAYS` is no unit that the service knows,
// and without a duration there is no value.
it.each([
  [{ value: 1, unit: 'MINUTES' }, ' (für 1 Minute)'],
  [{ value: 5, unit: 'MINUTES' }, ' (für 5 Minuten)'],
  [{ value: 5, unit: 'DAYS' }, ''],
  [undefined, ''],
])('says when a device goes back: %o', (backToInitialState, expected) => {
  const action = { backToInitialState: backToInitialState as TaskDuration | undefined };
  expect(texts.getSpecialConfigText(action, 'backToInitialState')).toBe(expected);
});

// `ENERGY_TOTAL` has no name by kind, so both calls fall back to the common label.
it.each([
  ['GEOLOCATION', 'Jemand kommt oder geht', 'Jemand ist da oder weg'],
  ['NOBODY_HOME', 'Alle sind gegangen', 'Niemand ist da'],
  ['ENERGY_TOTAL', 'Stromverbrauch', 'Stromverbrauch'],
])('calls %s "%s" as a trigger, and "%s" as a condition', (type, trigger, condition) => {
  expect(texts.getScenarioTaskTypeText(type, 'SCENARIO_TRIGGER')).toBe(trigger);
  expect(texts.getScenarioTaskTypeText(type, 'SCENARIO_CONDITION')).toBe(condition);
});
