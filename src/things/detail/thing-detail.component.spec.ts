import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { BaseView, NavigationComponent } from '@hb/base-ui/navigation';
import { InputHarness } from '@hb/controls/testing';
import { FakeCommunicationService } from '@hb/core/backend';
import {
  provideComponents,
  SettingsRegistryService,
  ThingItemTileRegistryService,
} from '@hb/core/registry';
import { StoreService, WebsocketStatus } from '@hb/core/store';
import { provideFakeHome } from '@hb/testing';
import { addThing, createFakeThing, ItemCategory } from '@hb/things/data';
import { itemTiles } from '../tiles/item-tiles';
import { ThingDetailComponent } from './thing-detail.component';

const RENAME = 'application/vnd.hearthbloom.thing.thing-label-change-request-v1+json';
const FIRMWARE_EVENT =
  'application/vnd.hearthbloom.firmware.thing-firmware-update-process-state-changed-event-v1+json';

@Component({
  selector: 'hb-test-gallery',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
})
class GalleryComponent extends BaseView {}

@Component({
  selector: 'hb-test-command',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: 'command of {{ itemUID() }}',
})
class CommandComponent {
  readonly itemUID = input<string | null>();
}

describe('ThingDetailComponent', () => {
  const lamp = createFakeThing([[ItemCategory.SWITCH, true]], {
    label: 'Lampe',
    thingDefinitionUID: 'lamp:1',
    configuration: { commands: [{ uid: 'blink', configurationCommandTypeUID: 'type:blink' }] },
  });
  let backend: FakeCommunicationService;
  let fixture: ComponentFixture<NavigationComponent>;
  let page: HTMLElement;
  let stack: NavigationComponent;

  beforeEach(async () => {
    TestBed.configureTestingModule({
      providers: [
        provideFakeHome(),
        provideComponents(ThingItemTileRegistryService, itemTiles),
        provideComponents(SettingsRegistryService, {
          ThingConfigurationCommandComponent: CommandComponent,
        }),
      ],
    });
    backend = TestBed.inject(FakeCommunicationService);
    TestBed.inject(StoreService).dispatch(addThing(lamp));
    fixture = TestBed.createComponent(NavigationComponent);
    page = fixture.nativeElement;
    stack = fixture.componentInstance;
    await stack.pushComponent(GalleryComponent);
    await stack.pushComponent(ThingDetailComponent, { thingUID: lamp.uid });
  });

  const title = () => stack.currentNavigationItem().title;
  const names = () =>
    backend.calls.filter(({ call }) => call === RENAME).map(({ payload }) => payload);

  it('renames the thing when the user leaves the field', async () => {
    const name = new InputHarness(page.querySelector('hbc-input')!);
    const leave = () => name.field.dispatchEvent(new FocusEvent('blur'));
    name.enter('Leselampe');
    await vi.waitFor(() => expect(title()).toBe('Leselampe'));
    expect(names()).toEqual([]);
    leave();
    leave();
    expect(names()).toEqual([{ thingUID: lamp.uid, label: 'Leselampe' }]);

    backend.refused.add(RENAME);
    name.enter('Stehlampe');
    leave();
    expect(title()).toBe('Lampe');
    await vi.waitFor(() => expect(name.text).toBe('Lampe'));

    name.enter('');
    await fixture.whenStable();
    leave();
    await vi.waitFor(() => expect(name.text).toBe('Lampe'));
    expect(names()).toHaveLength(2);
  });

  it('sends a new name also when the page is closed', async () => {
    new InputHarness(page.querySelector('hbc-input')!).enter('Leselampe');
    await stack.popComponent();
    expect(names()).toHaveLength(1);
  });

  it('offers nothing to switch once the thing is gone', async () => {
    const isShown = () => page.querySelector('hb-thing-item-tile') !== null;
    await vi.waitFor(() => expect(isShown()).toBe(true));
    stack.deleteComponentById(0);
    TestBed.inject(StoreService).dispatch(
      { type: 'SET_SOCKET_CONNECTION_STATUS', payload: WebsocketStatus.CONNECTED },
      { type: 'DELETE_THING', payload: lamp.uid },
    );
    await vi.waitFor(() => expect(isShown()).toBe(false));
    expect(stack.currentNavigationItem()).toMatchObject({
      title: 'Lampe',
      subTitle: 'THING_UI_STATUS.NOT_AVAILABLE',
    });
  });

  it('closes when somebody has removed the thing', async () => {
    TestBed.inject(StoreService).dispatch({ type: 'DELETE_THING', payload: lamp.uid });
    await vi.waitFor(() => expect(stack.viewStack()).toEqual([expect.any(GalleryComponent)]));
  });

  it('closes when new software is installed, and no other page in its place', async () => {
    await stack.pushComponent(GalleryComponent);
    const report = (thingUID: string, statusCode: string) =>
      backend.event$.next({
        header: { contentType: FIRMWARE_EVENT },
        body: { thingUID, statusCode },
      });
    report(lamp.uid, 'FINISHED');
    report('thing:other', 'STARTED');
    expect(stack.viewStack()).toHaveLength(3);
    report(lamp.uid, 'STARTED');
    expect(stack.viewStack().map(({ constructor }) => constructor)).toEqual([
      GalleryComponent,
      GalleryComponent,
    ]);
  });

  it('shows the settings that the type of the thing describes', async () => {
    const types = [{ uid: 'type:blink', title: '', actionTitle: '' }, { uid: 'type:other' }];
    TestBed.inject(StoreService).dispatch({
      type: 'LOAD_THING_TYPE_INFOS',
      payload: [{ uid: 'lamp', configurationCommandTypes: types }],
    });
    await vi.waitFor(() => expect(page.innerText).toContain('command of'));
    expect(page.querySelectorAll('hb-test-command')).toHaveLength(1);
  });
});
