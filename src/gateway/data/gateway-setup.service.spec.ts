/*
 * Tests the setup service against a fake backend and a fake clock, so that waits of seconds cost
 * no real time. The helper `watch` turns a request into a pair of outcome and elapsed
 * milliseconds, which the cases compare. They cover the shortest time of a scan, the common time
 * limit of the requests and the check of the preconditions.
 */
import { TestBed } from '@angular/core/testing';
import { FakeCommunicationService, RestEndpoint } from '@hb/core/backend';
import { provideFakeHome } from '@hb/testing';
import { GatewaySetupService } from './gateway-setup.service';
import { type NewUser, UserSelfRegistrationService } from './user-self-registration.service';

describe('GatewaySetupService', () => {
  let backend: FakeCommunicationService;
  let service: GatewaySetupService;

  beforeEach(() => {
    // Must come before any request, so that the timers of the service run on the fake clock.
    vi.useFakeTimers();
    TestBed.configureTestingModule({ providers: [provideFakeHome()] });
    backend = TestBed.inject(FakeCommunicationService);
    service = TestBed.inject(GatewaySetupService);
  });
  afterEach(() => vi.useRealTimers());

  /** What the request ends with, and after how many ms. */
  async function watch(request: Promise<unknown>): Promise<[unknown, number]> {
    const start = Date.now();
    // Stays 'open' when the request has not settled within the 20 seconds below.
    let end: [unknown, number] = ['open', 0];
    const finish = (outcome: unknown) => (end = [outcome, Date.now() - start]);
    void request.then(finish, () => finish('failed'));
    // Twenty seconds go past both the 2000 ms of the scan and the limit of 10,000 ms.
    await vi.advanceTimersByTimeAsync(20_000);
    return end;
  }

  it.each([
    { answer: { code: 200, content: ['4711'] }, end: [['4711'], 2000] },
    { answer: { code: 200, content: null }, end: [[], 2000] },
    { answer: { code: 503, content: null }, end: ['failed', 0] },
  ])('looks for gateways long enough to be seen: $end', async ({ answer, end }) => {
    backend.answers[`GET ${RestEndpoint.GATEWAY_IP_SCAN}`] = answer;
    // An answer that comes at once is held back until 2000 ms. A failure is not, because
    // `Promise.all` rejects with the first rejection.
    expect(await watch(service.performGatewayIpScan())).toEqual(end);
  });

  it('waits for no answer longer than ten seconds', async () => {
    for (const method of ['getRequest', 'putRequest', 'postRequest'] as const) {
      // A promise that never settles leaves the timeout as the one way to end.
      vi.spyOn(backend, method).mockReturnValue(new Promise(() => undefined));
    }
    const requests = [
      service.performGatewayIpScan(),
      service.registerGateway('4711'),
      service.requestGatewayRegistrationPreconditions('4711'),
      service.requestSMSAuthByPhoneNumber('gateway', '49170'),
      service.validateCustomerID('HB-123456'),
      TestBed.inject(UserSelfRegistrationService).registerNewUser({} as NewUser),
    ];
    const ends = await Promise.all(requests.map(watch));
    expect(ends).toEqual(requests.map(() => ['failed', 10_000]));
  });

  it.each([
    { content: { registrationPreconditions: 'SMS_VERIFICATION', serialNumber: '1', uuid: 'u' } },
    { content: { registrationPreconditions: 'POSTCARD', serialNumber: '1', uuid: 'u' }, bad: true },
    { content: { registrationPreconditions: 'NO_PRECONDITIONS', serialNumber: '1' }, bad: true },
    { content: null, bad: true },
  ])('reads the preconditions $content', async ({ content, bad }) => {
    // The cast lets contents through that break the declared type, such as 'POSTCARD'.
    vi.spyOn(backend, 'getRequest').mockResolvedValue({ code: 200, content: content as never });
    const [outcome] = await watch(service.requestGatewayRegistrationPreconditions('1'));
    expect(outcome).toEqual(bad ? 'failed' : content);
  });
});
