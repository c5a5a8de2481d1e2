/*
 * Renders the gateway page beside a modal container and presses the update button, once with the
 * connection kept and once after it has closed. The reported firmware status is the same both
 * times. While connected it leads to the dialog and no toast; after the loss it no longer counts,
 * so the page tries the update and an error toast appears.
 */
import { TestBed } from '@angular/core/testing';
import { ModalContainerComponent, ToastService } from '@hb/base-ui/overlays';
import { Logger } from '@hb/base-ui/util';
import { ConnectionEvent, createMessage, FakeCommunicationService } from '@hb/core/backend';
import { AppActions } from '@hb/core/store';
import { provideFakeHome } from '@hb/testing';
import { GatewayInformationComponent } from './gateway-information.component';

const STATUS = 'application/vnd.hearthbloom.gateway-status-update-event-v2+json';

it.each([
  [ConnectionEvent.ESTABLISHED, 'GATEWAY_OVERVIEW.TRIGGER_UPDATE.TITLE', []],
  [ConnectionEvent.CLOSED, '', ['FIRMWARE_UPDATE_INTRODUCTION.TRIGGER_ERROR_TOAST.TITLE']],
])('says that no update is needed only while that is known: %s', async (event, dialog, toasts) => {
  TestBed.configureTestingModule({ providers: [provideFakeHome()] });
  vi.spyOn(Logger, 'log').mockReturnValue();
  const { event$ } = TestBed.inject(FakeCommunicationService);
  const dialogs = TestBed.createComponent(ModalContainerComponent);
  TestBed.inject(AppActions).finishGatewaySelect({ uuid: 'g1' });
  event$.next(createMessage(ConnectionEvent.ESTABLISHED));
  event$.next(createMessage(STATUS, { firmwareStatus: { status: 'UP_TO_DATE' } }));
  // The status has to arrive before this event, so that the second row closes a connection over
  // which it was already reported.
  event$.next(createMessage(event));
  const page = TestBed.createComponent(GatewayInformationComponent);
  await Promise.all([dialogs.whenStable(), page.whenStable()]);
  page.nativeElement.querySelector('hbc-button button').click();
  // Dialog and toast appear some time after the click, so both are polled for.
  await vi.waitFor(() => {
    expect(dialogs.nativeElement.querySelector('h1, h2')?.textContent.trim() ?? '').toBe(dialog);
    const shown = TestBed.inject(ToastService).toasts();
    expect(shown.map(({ parameters }) => parameters.toast.title)).toEqual(toasts);
  });
});
