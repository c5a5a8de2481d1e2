/*
 * Checks the wording of days and times with translations of its own, so the expected texts depend
 * on nothing but the service.
 */
import { TestBed } from '@angular/core/testing';
import { provideTranslateService, TranslateService } from '@ngx-translate/core';
import {
  scenarioWeekdays,
  ScenarioTimePeriodService,
  type TimePeriod,
} from './time-period.service';

/**
 * Turns 'SCENARIO_TASK.DAYS.MONDAY' into the entry MONDAY: '1', so days read as numbers.
 */
const DAYS = Object.fromEntries(
  scenarioWeekdays.map(({ label, value }) => [label.split('.')[2], `${value}`]),
);

// Days come out sorted and without duplicates: [5, 3, 1, 2, 2] gives '1-3, 5'. An `at` of null
// suppresses the time, whereas a missing one lets `from` step in.
it.each<[TimePeriod, string]>([
  [{ days: [5, 3, 1, 2, 2], at: '07:30' }, '1-3, 5; um 07:30'],
  [{ days: [7, 6], from: '22:00', to: '23:30' }, '6, 7; 22:00 bis 23:30'],
  [{ days: [1, 2, 3, 5, 6, 7], from: '08:00' }, '1-3, 5-7; um 08:00'],
  [{ days: [1, 7], at: null, from: '08:00' }, '1, 7; '],
  [{ days: [], at: '06:00', to: '07:00' }, '06:00 bis 07:00'],
  [{ to: '09:00' }, ''],
])('puts %j into words', (period, text) => {
  TestBed.configureTestingModule({ providers: [provideTranslateService({ lang: 'de' })] });
  TestBed.inject(TranslateService).setTranslation('de', {
    SCENARIO_TASK: { DAYS, TIME_TEXT: 'um {{from}}', TIME_SPAN_TEXT: '{{from}} bis {{to}}' },
  });
  expect(TestBed.inject(ScenarioTimePeriodService).getTimePeriodText(period)).toBe(text);
});
