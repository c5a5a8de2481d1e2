import { TestBed } from '@angular/core/testing';
import { FakeCommunicationService } from '../backend/fake-communication.service';
import { createAction } from './action';
import { followGatewayEvents } from './gateway-events';

it('hands over an event at once, and those that come faster than frames together', () => {
  vi.useFakeTimers();
  const backend = TestBed.inject(FakeCommunicationService);
  const report = createAction<{ value: number }>('REPORT');
  const seen: unknown[] = [];
  const epic = followGatewayEvents(backend as never, {
    report: (body: { value: number }) => report({ value: body.value }),
  });
  epic(undefined as never).subscribe((actions) =>
    seen.push([actions].flat().map(({ payload }) => (payload as { value: number }).value)),
  );
  const send = (contentType: string, body: unknown) =>
    backend.event$.next({ header: { contentType }, body });

  send('report', { value: 1 });
  expect(seen).toEqual([[1]]);
  send('report', { value: 2 });
  send('report', null);
  send('toString', {});
  send('report', { value: 3 });
  vi.advanceTimersByTime(20);
  vi.useRealTimers();
  expect(seen).toEqual([[1], [2, 3]]);
});
