import { TestBed } from '@angular/core/testing';
import { FakeCommunicationService } from '@hb/core/backend';
import { StoreService, WebsocketStatus } from '@hb/core/store';
import { ErrorToastService } from '@hb/core/toasts';
import { provideFakeHome } from '@hb/testing';
import { createFakeThing } from './fake-thing';
import { ItemCategory } from './item';
import { ThingActions } from './thing.actions';
import { ThingService } from './thing.service';

const mediaType = (name: string) => `application/vnd.hearthbloom.${name}+json`;

it('loads the things, follows their events, and gives back a name that is refused', async () => {
  const show = vi.fn();
  const toast = { show, showFailure: show };
  TestBed.configureTestingModule({
    providers: [provideFakeHome(), { provide: ErrorToastService, useValue: toast }],
  });
  const backend = TestBed.inject(FakeCommunicationService);
  const thingService = TestBed.inject(ThingService);
  const thing = createFakeThing([[ItemCategory.SWITCH, false]], { label: 'Lampe' });
  const lamp = thingService.thing(thing.uid);
  backend.results[mediaType('event-subscription-v2')] = {
    contentType: mediaType('thing.things-complete-v1'),
    modelDate: 'today',
    content: [{ ...thing, items: Object.values(thing.items) }],
  };
  backend.refused.add(mediaType('thing.thing-label-change-request-v1'));
  TestBed.inject(StoreService).dispatch({
    type: 'SET_SOCKET_CONNECTION_STATUS',
    payload: WebsocketStatus.CONNECTED,
  });

  TestBed.inject(ThingActions).getThings();
  await vi.waitFor(() => expect(lamp()).toEqual(thing));

  const itemUID = `${thing.uid}:0`;
  const report = (value: boolean, targetValue: boolean) =>
    backend.event$.next({
      header: { contentType: mediaType('thing.itemstate-value-changed-event-v1') },
      body: { itemUID, value, targetValue },
    });
  const state = () => lamp()!.items[itemUID].state;
  report(true, true);
  expect(state()).toMatchObject({ value: false, targetValue: true });
  report(true, false);
  await vi.waitFor(() => expect(state()).toMatchObject({ value: true, targetValue: null }));

  TestBed.inject(ThingActions).changeThingLabel(thing.uid, 'Licht');
  expect(lamp()!.label).toBe('Lampe');
  expect(thingService.refusedLabel()).toEqual({
    thingUID: thing.uid,
    label: 'Licht',
    isLost: false,
  });
  expect(toast.show).toHaveBeenCalledOnce();
});
