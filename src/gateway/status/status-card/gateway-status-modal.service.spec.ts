/*
 * Runs the service of the status card with a fake backend and a rendered modal container, and
 * looks in the page for the card. Each test sends gateway reports as backend messages and checks
 * whether the card comes, goes or changes its button. The setup selects a gateway and initializes
 * the service, but reports no status yet.
 */
import { TestBed } from '@angular/core/testing';
import { ModalContainerComponent } from '@hb/base-ui/overlays';
import { createMessage, FakeCommunicationService } from '@hb/core/backend';
import { AppActions } from '@hb/core/store';
import { GatewayRequestType } from '@hb/gateway/data';
import { provideFakeHome } from '@hb/testing';
import { GatewayStatusModalService } from './gateway-status-modal.service';

const STATUS = 'application/vnd.hearthbloom.gateway-status-update-event-v2+json';
/**
 * The cancel button needs at least one task before the update, or it gets no label and is not
 * drawn.
 */
const preUpdateTasks = [{ status: 'EXECUTING' }];

describe('GatewayStatusModalService', () => {
  let page: HTMLElement;
  let backend: FakeCommunicationService;
  let service: GatewayStatusModalService;
  // Looks the card up anew on each call, since it leaves the page and returns during a test.
  const card = () => page.querySelector('hb-gateway-status-modal');
  const report = (value: string, detail: string, firmwareUpdate?: object) =>
    backend.event$.next(
      createMessage(STATUS, { gatewayStatus: { value, detail }, firmwareUpdate }),
    );

  beforeEach(async () => {
    TestBed.configureTestingModule({ providers: [provideFakeHome()] });
    const fixture = TestBed.createComponent(ModalContainerComponent);
    await fixture.whenStable();
    page = fixture.nativeElement;
    backend = TestBed.inject(FakeCommunicationService);
    TestBed.inject(AppActions).finishGatewaySelect({ uuid: 'g1' });
    service = TestBed.inject(GatewayStatusModalService);
    service.initialize();
  });

  it('covers the app for as long as the gateway is busy', () => {
    expect(card()).toBeNull();
    report('INITIALIZING', 'PENDING');
    expect(card()).not.toBeNull();
    report('REGULAR', 'OPERATIONAL');
    expect(card()).toBeNull();
  });

  it('goes with its gateway, for the next user may have none yet', () => {
    report('INITIALIZING', 'PENDING');
    // No report comes with this action, so the card has to go because of the lost gateway alone.
    TestBed.inject(AppActions).dispatchAction('SELECT_GATEWAY_NO_GATEWAY_ATTACHED');
    expect(card()).toBeNull();
  });

  it('stays away from an error dialog, and comes back with the next change', () => {
    report('INITIALIZING', 'CREATING_BACKUP');
    service.addErrorModalOpen();
    // A report that arrives while the error dialog counts as open must not bring the card back.
    report('INITIALIZING', 'PENDING');
    expect(card()).toBeNull();
    service.removeErrorModalOpen();
    expect(card()).toBeNull();
    report('INITIALIZING', 'APPLYING_INBOX');
    expect(card()).not.toBeNull();
  });

  it('cancels an update once, until the gateway reports that it goes on', async () => {
    const cancel = () => card()!.querySelector('button')!;
    report('UPDATING', 'EXECUTING_PRE_TASKS', { preUpdateTasks });
    // The card itself is there right after a report, but its content is rendered later, so the
    // button is waited for.
    await vi.waitFor(() => expect(cancel().disabled).toBe(false));
    cancel().click();
    await vi.waitFor(() => expect(cancel().disabled).toBe(true));
    expect(backend.calls.at(-1)?.call).toBe(GatewayRequestType.CANCEL_FIRMWARE_UPDATE);
    // The added task list makes this report differ from the first one, while the detail is still
    // one that allows cancelling.
    report('UPDATING', 'EXECUTING_PRE_TASKS', { preUpdateTasks, updateTasks: preUpdateTasks });
    await vi.waitFor(() => expect(cancel().disabled).toBe(false));
  });
});
