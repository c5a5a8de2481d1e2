import { TestBed } from '@angular/core/testing';
import { provideFakeHome, useGermanTexts } from '@hb/testing';
import type { Scenario } from './scenario';
import { ScenarioService } from './scenario.service';

it.each([
  ['Feierabend', 'CUSTOM', 'Feierabend'],
  ['SCENARIO.GOOD_NIGHT.LABEL', 'CUSTOM', 'Gute Nacht'],
  ['', 'GOOD_NIGHT', 'Gute Nacht'],
  ['  ', 'GOOD_NIGHT', 'Gute Nacht'],
  ['  ', 'GONE', 'Eigenes Szenario'],
])('calls "%s" after the template %s: %s', (label, scenarioTemplate, name) => {
  TestBed.configureTestingModule({ providers: [provideFakeHome()] });
  useGermanTexts();
  const scenario: Scenario = { uid: 's', label, scenarioTemplate };
  expect(TestBed.inject(ScenarioService).getScenarioLabel(scenario)).toBe(name);
});
