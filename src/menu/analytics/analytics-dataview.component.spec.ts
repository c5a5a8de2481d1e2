/*
 * Drives the chart page through its buttons and the app's return to the front, while each backend
 * request stays open until the test settles it by its number. Requests are numbered from 0 in the
 * order they are made. So the tests can answer late, out of order or with a failure, and then
 * compare the figures and what the fake chart was given.
 */
import { inputBinding, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { CommunicationService, type HttpResult, HttpStatus } from '@hb/core/backend';
import { Charts, FakeCharts } from '@hb/platform';
import { provideFakeHome } from '@hb/testing';
import type { AnalyticsMeasurement } from '@hb/things/data';
import { AnalyticsDataviewComponent } from './analytics-dataview.component';

describe('AnalyticsDataviewComponent', () => {
  const charts = new FakeCharts();
  let answers: PromiseWithResolvers<HttpResult<never>>[];

  beforeEach(() => {
    answers = [];
    TestBed.configureTestingModule({
      providers: [provideFakeHome(), { provide: Charts, useValue: charts }],
    });
    vi.spyOn(TestBed.inject(CommunicationService), 'postRequest').mockImplementation(() => {
      const answer = Promise.withResolvers<HttpResult<never>>();
      answers.push(answer);
      return answer.promise;
    });
  });

  afterEach(() => void vi.useRealTimers());

  async function open(measurement: AnalyticsMeasurement) {
    const fixture = TestBed.createComponent(AnalyticsDataviewComponent, {
      bindings: [
        inputBinding('itemUIDs', signal(['sensor'])),
        inputBinding('measurement', signal(measurement)),
      ],
    });
    const page: HTMLElement = fixture.nativeElement;
    await fixture.whenStable();
    // Waits for a timer first, so that the promise chain behind the answer has run before the
    // fixture is asked whether it is stable.
    const takeIn = async () => {
      await new Promise((resolve) => setTimeout(resolve));
      await fixture.whenStable();
    };
    return {
      page,
      figures: () => [...page.querySelectorAll('dd')].map((figure) => figure.textContent),
      goBack: async () => {
        page.querySelector<HTMLElement>('[aria-label$=PREVIOUS]')!.click();
        await fixture.whenStable();
      },
      retry: async () => {
        page.querySelector<HTMLElement>('hb-load-state button')!.click();
        await fixture.whenStable();
      },
      answer: async (request: number, content: unknown) => {
        answers[request].resolve({ code: HttpStatus.OK, content: content as never, headers: {} });
        await takeIn();
      },
      fail: async (request: number) => {
        answers[request].reject({ code: HttpStatus.INTERNAL_SERVER_ERROR });
        await takeIn();
      },
    };
  }

  const day = (...values: unknown[]) =>
    values.map((value, index) => ({ time: `2026-03-0${index + 1}T00:00:00`, value }));

  it('shows the period that was asked for last, and says when it cannot be had', async () => {
    const { answer, fail, figures, goBack, page, retry } = await open('TEMPERATURE');
    // The null is a gap, not a 0: 1 and 3 average 2.
    await answer(0, day(1, null, 3));
    const unit = 'MEASUREMENT_UNIT.CELSIUS';
    expect(figures()).toEqual([`1 ${unit}`, `2 ${unit}`, `3 ${unit}`]);

    await goBack();
    await goBack();
    // The newer request 2 is answered first; what comes afterwards for request 1 must not replace
    // its 20.
    await answer(2, day(20));
    await answer(1, day(10));
    expect(charts.data?.values).toEqual([20]);

    await goBack();
    // Nothing is known of this period yet, so the failure shows instead of old values. The retry
    // makes request 4.
    await fail(3);
    expect(page.innerText).toContain('ANALYTICS_DATAVIEW.LOAD_ERROR');
    await retry();
    await answer(4, day(30));
    expect(charts.data?.values).toEqual([30]);
  });

  it('brings new values and the way to the new day when the app comes to the front', async () => {
    // Only the date is faked, as the helpers wait with real timers. It is one minute before
    // midnight, so the day shown is still today.
    vi.useFakeTimers({ toFake: ['Date'], now: new Date(2026, 2, 5, 23, 59) });
    const { answer, page } = await open('TEMPERATURE');
    await answer(0, day(20));
    const forward = page.querySelector<HTMLElement>('[aria-label$=NEXT]')!;
    expect(forward.checkVisibility({ visibilityProperty: true })).toBe(false);

    vi.setSystemTime(new Date(2026, 2, 6, 7));
    document.dispatchEvent(new Event('visibilitychange'));
    // Until the return has led to request 1, there is no entry to resolve and the call fails;
    // waitFor repeats it.
    await vi.waitFor(() => answer(1, day(20, 21)));
    expect(charts.data?.values).toEqual([20, 21]);
    // The chart still stands at the 5th, while today is now the 6th.
    expect(forward.checkVisibility({ visibilityProperty: true })).toBe(true);
    forward.click();
    await vi.waitFor(() => answer(2, day(22)));
    expect(charts.data?.values).toEqual([22]);
  });

  it.each([
    ['what the backend says', { value: 2500.4 }, '2500 MEASUREMENT_UNIT.KILOWATT_HOUR'],
    ['nothing when it knows nothing', {}, '— MEASUREMENT_UNIT.KILOWATT_HOUR'],
  ])('shows as the overall consumption %s', async (_, content, expected) => {
    // ENERGY begins with two requests: 0 for the points and 1 for the overall figure.
    const { answer, fail, figures, goBack } = await open('ENERGY');
    // What could not be had comes with the next period.
    await fail(1);
    await goBack();
    await answer(3, content);
    expect(figures().at(-1)).toBe(expected);
    await goBack();
    // Two requests at the start, two for the first step back, as the overall figure was still
    // missing, and one for the second step.
    expect(answers).toHaveLength(5);
  });

  it('keeps what is known while nothing new comes, and tries again next time', async () => {
    const { answer, fail, figures } = await open('ENERGY');
    const comeBack = () => document.dispatchEvent(new Event('visibilitychange'));
    await answer(0, day(1));
    await answer(1, { value: 2500 });
    const known = figures();
    expect(known.at(-1)).toContain('2500');
    comeBack();
    await vi.waitFor(() => fail(2));
    await fail(3);
    // Both requests of the return have failed, yet the period is the same, so its points and the
    // overall figure stay.
    expect(figures()).toEqual(known);
    comeBack();
    await vi.waitFor(() => answer(4, day(2)));
    await answer(5, { value: 2501 });
    expect(figures().at(-1)).toContain('2501');
    expect(charts.data?.values).toEqual([2]);
  });
});
