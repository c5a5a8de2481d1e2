/*
 * Tests when the dialog for a firmware update opens and closes, against a fake backend and the
 * real store. Tests push status and connection messages into `backend.event$`, press buttons found
 * by their labels, and then look at the dialogs, the toasts and the recorded calls. The setup
 * selects a gateway and connects but leaves the startup unfinished, so each test controls when an
 * offer may appear.
 */
import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';
import { ModalContainerComponent, ToastService } from '@hb/base-ui/overlays';
import { Logger } from '@hb/base-ui/util';
import { ConnectionEvent, createMessage, FakeCommunicationService } from '@hb/core/backend';
import { AppActions, StartupStatus, StoreService } from '@hb/core/store';
import { FirmwareUpdateService, GatewayRequestType } from '@hb/gateway/data';
import { provideFakeHome } from '@hb/testing';
import { provideGateway } from '../../provide-gateway';
import { FirmwareUpdateModalService } from './firmware-update-modal.service';

const STATUS = 'application/vnd.hearthbloom.gateway-status-update-event-v2+json';
const START_FAILED = 'application/vnd.hearthbloom.trigger-firmware-update-failed-v1+json';
const offer = { status: 'UPDATE_AVAILABLE', availableVersion: '4.3.0' };

describe('FirmwareUpdateModalService', () => {
  let page: HTMLElement;
  let backend: FakeCommunicationService;
  let appActions: AppActions;
  const dialogs = () => page.querySelectorAll('hb-firmware-update-introduction');
  // The end of the text is enough to find a button. The result is undefined while no such button
  // is drawn.
  const button = (label: string) =>
    [...page.querySelectorAll('button')].find(({ innerText }) => innerText.endsWith(label));
  // Sends a status of the gateway as the backend would. Without `firmwareStatus` the message says
  // nothing about the firmware.
  const report = (value: string, firmwareStatus?: object, info = '') =>
    backend.event$.next(
      createMessage(STATUS, {
        gatewayStatus: { value, detail: 'OPERATIONAL', info: `GATEWAY-STATUS.${info}` },
        firmwareStatus,
      }),
    );
  const countCalls = (type: GatewayRequestType) =>
    backend.calls.filter(({ call }) => call === type).length;

  beforeEach(async () => {
    TestBed.configureTestingModule({ providers: [provideFakeHome(), provideGateway()] });
    const fixture = TestBed.createComponent(ModalContainerComponent);
    await fixture.whenStable();
    page = fixture.nativeElement;
    backend = TestBed.inject(FakeCommunicationService);
    appActions = TestBed.inject(AppActions);
    appActions.finishGatewaySelect({ uuid: 'g1' });
    backend.event$.next(createMessage(ConnectionEvent.ESTABLISHED));
    // Created last, so that it finds a selected gateway and an open connection. Injecting it is
    // what sets it to work.
    TestBed.inject(FirmwareUpdateModalService);
  });
  // One test fakes the intervals, which must not leak into the next.
  afterEach(() => vi.useRealTimers());

  async function openOffer(): Promise<void> {
    appActions.setStartupStatus(StartupStatus.DONE);
    report('REGULAR', offer);
    await vi.waitFor(() => expect(button('START.LABEL')).toBeDefined());
  }

  /** Buttons take no second click for a moment. */
  async function start(): Promise<void> {
    // A click may be ignored, so it is repeated until the disabled button shows that one was
    // taken.
    await vi.waitFor(() => {
      button('START.LABEL')!.click();
      expect(button('START.LABEL')!.disabled).toBe(true);
    });
  }

  it('offers what was reported during the start once that is over, and only once', async () => {
    // The offer arrives before the startup is done and has to be kept until then.
    report('REGULAR', offer);
    appActions.setStartupStatus(StartupStatus.DONE);
    // A lost and restored connection must not put a second dialog on top of the first.
    backend.event$.next(createMessage(ConnectionEvent.CLOSED));
    backend.event$.next(createMessage(ConnectionEvent.ESTABLISHED));
    await vi.waitFor(() => expect(button('LATER.LABEL')).toBeDefined());
    expect(dialogs()).toHaveLength(1);

    button('LATER.LABEL')!.click();
    expect(dialogs()).toHaveLength(0);
    const { firmwareStatus } = TestBed.inject(StoreService).getState().app.selectedGateway!;
    // After a postponement the same firmware status must no longer count as due.
    const isDue$ = TestBed.inject(
      FirmwareUpdateModalService,
    ).isFirmwareUpdateMandatoryOrSkipExpired(firmwareStatus!);
    expect(await firstValueFrom(isDue$)).toBe(false);
  });

  it('lets the user try again after each failure, and orders one update at a time', async () => {
    vi.spyOn(Logger, 'log').mockReturnValue();
    const toastService = TestBed.inject(ToastService);
    const refusal = 'FIRMWARE_UPDATE_INTRODUCTION.TRIGGER_ERROR_TOAST.TITLE';
    const expectNotice = async (title: string) => {
      // Compares the whole list, so a second toast or a leftover one fails the test too.
      await vi.waitFor(() =>
        expect(toastService.toasts().map(({ parameters }) => parameters.toast.title)).toEqual([
          title,
        ]),
      );
      await vi.waitFor(() => expect(button('START.LABEL')!.disabled).toBe(false));
      // Clears the list for the next failure, which is again expected to leave exactly one toast.
      toastService.removeToastByUid(toastService.toasts()[0].uid);
    };
    await openOffer();
    backend.event$.next(createMessage(ConnectionEvent.CLOSED));
    // The connection is closed at this moment, so the press ends in the same notice as a refused
    // start.
    button('START.LABEL')!.click();
    await expectNotice(refusal);
    backend.event$.next(createMessage(ConnectionEvent.ESTABLISHED));

    // Faking the intervals alone lets the test skip a minute of waiting, while timeouts keep
    // running in real time.
    vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] });
    // Pairs each way to fail with its title: the backend reports a failed start, or nothing comes
    // for 60 seconds.
    const failures: [() => void, string][] = [
      [() => backend.event$.next(createMessage(START_FAILED, {})), refusal],
      [() => vi.advanceTimersByTime(60_000), 'APP.NO_ANSWER.TITLE'],
    ];
    for (const [fail, title] of failures) {
      await start();
      // A second order while the first one is running. The count at the end shows that it has no
      // effect.
      TestBed.inject(FirmwareUpdateService).triggerFirmwareUpdate();
      fail();
      await expectNotice(title);
    }
    // The next offer does not begin with the failure of this one.
    button('LATER.LABEL')!.click();
    // Version 4.3.0 was just postponed, and the newer 4.4.0 brings up an offer again.
    report('REGULAR', { ...offer, availableVersion: '4.4.0' });
    await vi.waitFor(() => expect(button('START.LABEL')).toBeDefined());
    expect(toastService.toasts()).toHaveLength(0);
    await start();
    report('UPDATING');
    expect(dialogs()).toHaveLength(0);
    // Once the update has begun, the minute may pass without a notice, so the wait for an answer
    // must have ended.
    vi.advanceTimersByTime(60_000);
    expect(toastService.toasts()).toHaveLength(0);
    // The button was pressed successfully four times: once offline, twice in the loop and once for
    // the new version. The two direct orders in the loop add nothing.
    expect(countCalls(GatewayRequestType.TRIGGER_FIRMWARE_UPDATE)).toBe(4);
  });

  it('closes an offer when this phone has missed the whole update', async () => {
    await openOffer();
    await start();
    backend.event$.next(createMessage(ConnectionEvent.CLOSED));
    backend.event$.next(createMessage(ConnectionEvent.ESTABLISHED));
    // No UPDATING was seen on the way, so the firmware status alone has to close the dialog.
    report('REGULAR', { status: 'UP_TO_DATE' });
    expect(dialogs()).toHaveLength(0);
  });

  it('asks for the state of the firmware after an update, and tells that it went well', async () => {
    report('UPDATING');
    report('UPDATING', offer);
    // While the update runs, the state is not requested, even though one of the reports still
    // carries the old offer.
    expect(countCalls(GatewayRequestType.STATUS)).toBe(0);
    report('INITIALIZING');
    // This report ends the update but brings no firmware status, so exactly one request for it is
    // expected.
    report('REGULAR', undefined, 'FIRMWARE_UPDATE_FINISHED_SUCCESS');
    expect(countCalls(GatewayRequestType.STATUS)).toBe(1);
    await vi.waitFor(() => expect(button('CLOSE.LABEL')).toBeDefined());
  });

  it('withdraws the offer when another gateway is selected', async () => {
    await openOffer();
    // The offer belonged to the first gateway and must not be accepted for the second.
    appActions.finishGatewaySelect({ uuid: 'g2' });
    expect(dialogs()).toHaveLength(0);
  });
});
