import { inputBinding, outputBinding, type Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { AlertService } from '@hb/controls';
import { FakeCommunicationService } from '@hb/core/backend';
import { provideComponents, ThingWizardRegistryService } from '@hb/core/registry';
import { Permission, StoreService, UserPermissionService, WebsocketStatus } from '@hb/core/store';
import { provideFakeHome } from '@hb/testing';
import {
  addThing,
  createFakeThing,
  ItemCategory,
  type Thing,
  ThingStatusDetailInfo,
  ThingStatusValue,
} from '@hb/things/data';
import type { ThingCoinBaseComponent } from './thing-coin-base.component';
import { ThingCoinChangeComponent } from './thing-coin-change.component';
import { ThingCoinPulseComponent } from './thing-coin-pulse.component';
import { ThingCoinSingleComponent } from './thing-coin-single.component';

class ThingWizardContainerComponent {}

const { BATTERY, CONTACT, DIMMER, SMOKE, SWITCH } = ItemCategory;
const busy = { value: ThingStatusValue.OFFLINE, detailInfo: ThingStatusDetailInfo.BUSY };

describe('coins of things', () => {
  let backend: FakeCommunicationService;
  let permissions: Permission[];
  const askUser = vi.fn();

  beforeEach(() => {
    askUser.mockClear();
    permissions = [];
    const hasPermission = (permission: Permission) => permissions.includes(permission);
    TestBed.configureTestingModule({
      providers: [
        provideFakeHome(),
        provideComponents(ThingWizardRegistryService, { ThingWizardContainerComponent }),
        { provide: AlertService, useValue: { ask: askUser } },
        { provide: UserPermissionService, useValue: { hasPermission } },
      ],
    });
    backend = TestBed.inject(FakeCommunicationService);
    TestBed.inject(StoreService).dispatch({
      type: 'SET_SOCKET_CONNECTION_STATUS',
      payload: WebsocketStatus.CONNECTED,
    });
    // Taps seem far apart, or the second one would count as accidental.
    let time = 0;
    vi.spyOn(Event.prototype, 'timeStamp', 'get').mockImplementation(() => (time += 1000));
  });

  afterEach(() => vi.restoreAllMocks());

  const report = (thing: Thing) => TestBed.inject(StoreService).dispatch(addThing(thing));

  async function show(type: Type<ThingCoinBaseComponent>, thing: Thing, showDeleteIcon = false) {
    report(thing);
    const opened: string[] = [];
    const fixture = TestBed.createComponent(type, {
      bindings: [
        inputBinding('thingCoin', () => ({ thingUID: thing.uid, coinConfiguration: {} })),
        inputBinding('showDeleteIcon', () => showDeleteIcon),
        outputBinding<string>('onClick', (uid) => opened.push(uid)),
      ],
    });
    await fixture.whenStable();
    const host: HTMLElement = fixture.nativeElement;
    const tap = async () => {
      host.querySelector('button')!.click();
      await fixture.whenStable();
    };
    return { fixture, host, opened, tap };
  }

  it('switches the item that it shows, once until the thing has answered', async () => {
    const sent = () => backend.calls.map(({ payload }) => payload);
    const lamp = createFakeThing([
      [SWITCH, true],
      [SWITCH, false],
    ]);
    const { fixture, host, tap } = await show(ThingCoinChangeComponent, lamp);
    expect(host.innerText).toBe('THING-ITEM.ON');

    await tap();
    await tap();
    expect(host.innerText).toBe('THING-ITEM.OFF');
    expect(sent()).toEqual([{ itemUID: 'thing:fake:0', value: false }]);

    report(lamp);
    await fixture.whenStable();
    expect(host.innerText).toBe('THING-ITEM.ON');
    await tap();
    expect(sent()).toHaveLength(2);
  });

  it.each([
    ['a thing without a switch', createFakeThing([[DIMMER, 40]])],
    ['a busy thing', createFakeThing([[SWITCH, true]], { status: busy })],
  ])('sends nothing to %s', async (_name, thing) => {
    const { tap } = await show(ThingCoinChangeComponent, thing);
    await tap();
    expect(backend.calls).toEqual([]);
  });

  it('opens a thing, or says why it cannot', async () => {
    const door = createFakeThing([[CONTACT, true]]);
    const { host, opened, tap } = await show(ThingCoinSingleComponent, door);
    const tapOnCard = vi.fn();
    host.addEventListener('click', tapOnCard);
    await tap();
    report({ ...door, status: busy });
    await tap();
    expect(opened).toEqual([door.uid]);
    expect(askUser.mock.lastCall?.[0]).toMatchObject({ title: 'THING_BUSY_MODAL_TITLE' });
    expect(tapOnCard).not.toHaveBeenCalled();
  });

  it('pulses while there is smoke', async () => {
    const { fixture, host } = await show(
      ThingCoinPulseComponent,
      createFakeThing([[SMOKE, false]]),
    );
    const pulse = () => host.querySelector('.hb-coin-pulse__pulse-overlay');
    expect(pulse()).toBeNull();
    report(createFakeThing([[SMOKE, true]]));
    await fixture.whenStable();
    expect(pulse()).not.toBeNull();
  });

  const { CHANGE_THING_DELETABLE, SHOW_THING_LOCK_FROZEN, SHOW_THING_LOCK_UNFROZEN } = Permission;
  const tenant = [SHOW_THING_LOCK_FROZEN];
  const support = [CHANGE_THING_DELETABLE, SHOW_THING_LOCK_FROZEN, SHOW_THING_LOCK_UNFROZEN];
  it.each([
    { charge: 20, marks: ['battery-20'] },
    { charge: 21, marks: [] },
    { charge: 20, showDeleteIcon: true, marks: ['close'] },
    { deletable: false, showDeleteIcon: true, marks: [] },
    { deletable: false, role: tenant, marks: ['lock-closed'] },
    { deletable: true, role: tenant, marks: [] },
    { deletable: true, role: support, marks: ['lock-open'] },
  ])('%o', async ({ charge = 90, deletable = true, role = [], showDeleteIcon, marks }) => {
    permissions = role;
    const thing = createFakeThing(
      [
        [CONTACT, true],
        [BATTERY, charge],
      ],
      { deletable },
    );
    const { host } = await show(ThingCoinSingleComponent, thing, showDeleteIcon);
    const icons = [...host.querySelectorAll('use')].map((use) =>
      use.getAttribute('href')!.slice(1),
    );
    expect(icons.slice(1)).toEqual(marks);
  });
});
