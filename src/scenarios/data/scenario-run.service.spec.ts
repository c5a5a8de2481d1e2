/*
 * Checks that a run by hand which gets a refusal or no answer shows one toast, and that silence is
 * not called a failure, as the scenario may have started.
 */
import { TestBed } from '@angular/core/testing';
import { ToastService } from '@hb/base-ui/overlays';
import { Logger } from '@hb/base-ui/util';
import { FakeCommunicationService } from '@hb/core/backend';
import { provideFakeHome, useGermanTexts } from '@hb/testing';
import { ScenarioRunService } from './scenario-run.service';

const RUN = 'application/vnd.hearthbloom.scenario.scenario-manual-trigger-request-v1+json';

it.each([
  ['a refusal', [RUN], 'Nicht gestartet'],
  ['silence', [], 'Noch keine Antwort'],
])('says no more than is certain after %s', async (_, refused, title) => {
  vi.useFakeTimers();
  vi.spyOn(Logger, 'log').mockReturnValue();
  TestBed.configureTestingModule({ providers: [provideFakeHome()] });
  useGermanTexts();
  for (const request of refused) TestBed.inject(FakeCommunicationService).refused.add(request);
  const show = vi.spyOn(TestBed.inject(ToastService), 'createToast');
  void TestBed.inject(ScenarioRunService).run('s');
  // The silent case ends by a timeout alone, so the fake clock has to pass it before the toast can
  // be looked at.
  await vi.advanceTimersByTimeAsync(10_000);
  vi.useRealTimers();
  expect(show.mock.calls.map(([, { toast }]) => toast.title)).toEqual([title]);
});
