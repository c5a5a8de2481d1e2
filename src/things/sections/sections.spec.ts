import { inputBinding, type Type } from '@angular/core';
import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { BehaviorSubject } from 'rxjs';
import { type BaseView, NavigationService } from '@hb/base-ui/navigation';
import { AlertService } from '@hb/controls';
import { FakeCommunicationService } from '@hb/core/backend';
import { provideComponents, ScreenOpener, ThingWizardRegistryService } from '@hb/core/registry';
import { StoreService } from '@hb/core/store';
import { ErrorToastService, SuccessToastService } from '@hb/core/toasts';
import { provideFakeHome } from '@hb/testing';
import {
  addThing,
  createFakeThing,
  ItemCategory,
  type Thing,
  ThingStatusDetailInfo,
  ThingStatusValue,
} from '@hb/things/data';
import { ThingConfigurationCommandComponent } from './thing-configuration-command.component';
import { ThingConfigurationParameterEnumerationListComponent } from './thing-configuration-enumeration-list.component';
import { ThingConfigurationParameterEnumerationComponent } from './thing-configuration-enumeration.component';
import { ThingDetailDeleteComponent } from './thing-detail-delete.component';
import { ThingDetailItemValueDelegationEditComponent } from './thing-detail-item-value-delegation-edit.component';
import { ThingDetailItemValueDelegationListComponent } from './thing-detail-item-value-delegation-list.component';
import { ThingDetailScenarioListComponent } from './thing-detail-scenario-list.component';
import { ThingFirmwareUpdateDetailComponent } from './thing-firmware-update-detail.component';

class ThingWizardContainerComponent {}

const FIRMWARE = 'application/vnd.hearthbloom.firmware.thing-firmware-update-';
const PERFORM = 'application/vnd.hearthbloom.thing.configuration-command-perform-request-v1+json';

describe('sections of the page of a thing', () => {
  const thing = createFakeThing([[ItemCategory.KEY, false]], { label: 'Taster' });
  const busy = { value: ThingStatusValue.OFFLINE, detailInfo: ThingStatusDetailInfo.BUSY };
  const ask = vi.fn();
  const toast = vi.fn();
  const close = vi.fn();
  let backend: FakeCommunicationService;
  let fixture: ComponentFixture<unknown>;
  let page: HTMLElement;

  beforeEach(() => {
    vi.useFakeTimers();
    for (const mock of [ask, toast, close]) mock.mockReset();
    const toastService = { show: toast, showTexts: toast };
    TestBed.configureTestingModule({
      providers: [
        provideFakeHome(),
        provideComponents(ThingWizardRegistryService, { ThingWizardContainerComponent }),
        { provide: AlertService, useValue: { ask } },
        { provide: ErrorToastService, useValue: toastService },
        { provide: SuccessToastService, useValue: toastService },
      ],
    });
    backend = TestBed.inject(FakeCommunicationService);
    report(thing);
  });

  afterEach(() => vi.useRealTimers());

  const dispatch = (...actions: { type: string; payload: unknown }[]) =>
    TestBed.inject(StoreService).dispatch(...actions);
  const report = (reported: Thing) => dispatch(addThing(reported));
  /** Loads scenarios that start with a press of the thing's key. */
  const loadScenarios = (...labels: string[]) =>
    dispatch({
      type: 'GET_SCENARIOS_AFTER',
      payload: Object.fromEntries(
        labels.map((label) => [
          label,
          {
            uid: label,
            label,
            triggers: [{ configuration: { items: { [`${thing.uid}:0`]: null } } }],
          },
        ]),
      ),
    });

  function open(section: Type<unknown>, inputs: Record<string, unknown>): void {
    const bindings = Object.entries(inputs).map(([name, value]) => inputBinding(name, () => value));
    fixture = TestBed.createComponent(section, { bindings });
    Object.assign(fixture.componentInstance as object, { parentModal: { close } });
    page = fixture.nativeElement;
    fixture.detectChanges();
  }
  const wait = async (time = 0) => {
    await vi.advanceTimersByTimeAsync(time);
    fixture.detectChanges();
  };
  const button = (label: string) =>
    [...page.querySelectorAll('button')].find(({ textContent }) => textContent.includes(label))!;
  const sent = (type: string) =>
    backend.calls.filter(({ call }) => call.includes(type)).map(({ payload }) => payload);

  describe('commands', () => {
    const configurationCommand = { uid: 'calibrate', configurationCommandTypeUID: 'type' };
    const configurationCommandType = { uid: 'type', title: 'Endlagen', actionTitle: 'Einmessen' };
    beforeEach(() =>
      open(ThingConfigurationCommandComponent, {
        thingUID: thing.uid,
        configurationCommand,
        configurationCommandType,
      }),
    );

    it.each([
      ['accepts', 0, /SUCCESS/],
      ['refuses', 0, /ERROR/],
      ['never answers', 60_000, /ERROR/],
    ])('tell what has happened when the gateway %s', async (answer, time, expected) => {
      if (answer === 'accepts') backend.results[PERFORM] = null;
      if (answer === 'refuses') backend.refused.add(PERFORM);
      button('Einmessen').click();
      fixture.detectChanges();
      expect(button('Einmessen').disabled).toBe(true);
      await wait(time);
      expect(sent(PERFORM)).toEqual(['calibrate']);
      expect(toast.mock.lastCall?.[0]).toMatch(expected);
      expect(button('Einmessen').disabled).toBe(false);
    });
  });

  describe('settings', () => {
    const options = ['SERIES', 'SINGLE'].map((id) => ({ id, displayValue: id }));
    const openList = () =>
      open(ThingConfigurationParameterEnumerationListComponent, {
        thingUID: thing.uid,
        navigationTitle: 'Wippen',
        configurationParameterUID: 'layout',
        options,
        currentId: 'SERIES',
      });
    const choose = (label: string) => {
      const row = [...page.querySelectorAll<HTMLElement>('hbc-list-view-item')];
      row.find(({ textContent }) => textContent.includes(label))!.click();
      fixture.detectChanges();
    };
    const selected = () => page.querySelector('[class*=selected]')?.textContent.trim();

    it('are sent, and the list closes after the mark was seen', async () => {
      openList();
      choose('SINGLE');
      expect(selected()).toBe('SINGLE');
      expect(sent('parameter')).toEqual([{ configurationParameterUID: 'layout', value: 'SINGLE' }]);
      expect(close).not.toHaveBeenCalled();
      await wait(250);
      expect(close).toHaveBeenCalledOnce();
    });

    it('keep their mark, and say why, while the thing takes none', async () => {
      report({ ...thing, status: busy });
      openList();
      choose('SINGLE');
      await wait(250);
      expect(selected()).toBe('SERIES');
      expect(toast).toHaveBeenCalledWith('THING_CONFIGURATION.NOT_CHANGED');
      expect(sent('parameter')).toEqual([]);
      expect(close).not.toHaveBeenCalled();
    });

    it('leave the keys of a scenario alone', async () => {
      const type = {
        uid: 'type',
        visibility: true,
        title: '',
        actionTitle: 'Ändern',
        values: options.map(({ id }) => ({ id: id.toLowerCase(), name: id })),
      };
      const parameter = {
        uid: 'layout',
        name: 'keyLayout',
        configurationParameterTypeUID: type.uid,
        value: 'SERIES',
        targetValue: null,
        constraints: { entries: ['SERIES', 'SINGLE', 'UNKNOWN'] },
      };
      report({ ...thing, configuration: { parameters: [parameter] } });
      loadScenarios('Abend');
      open(ThingConfigurationParameterEnumerationComponent, {
        thingUID: thing.uid,
        configurationParameterType: type,
      });
      expect(page.innerText).toContain('SERIES');
      button('Ändern').click();
      await wait();
      expect(ask.mock.lastCall?.[0].title).toBe('THING_CONFIGURATION.SCENARIO_CONFLICT.TITLE');
    });
  });

  it('links can be changed once the present ones are known', async () => {
    const delegation = { itemTypeUID: 'setpoint', emitter: true, receiver: true };
    const radiator = (uid: string): Thing => {
      const made = createFakeThing([[ItemCategory.TEMPERATURE_SETPOINT, 20]], {
        uid,
        label: uid,
        thingDefinitionUID: 'radiator:1',
      });
      const [item] = Object.values(made.items);
      const itemUID = `${uid}:0`;
      return { ...made, items: { [itemUID]: { ...item, uid: itemUID, itemTypeUID: 'setpoint' } } };
    };
    for (const uid of ['qzm:a', 'qzm:b', 'qzm:c']) report(radiator(uid));
    dispatch({
      type: 'LOAD_THING_TYPE_INFOS',
      payload: [{ uid: 'radiator', itemValueDelegations: [delegation] }],
    });
    const inputs = { itemUID: 'qzm:a:0', isEmitter: true };
    open(ThingDetailItemValueDelegationListComponent, inputs);
    expect(page.hidden).toBe(true);
    // One of the recipients has left the home.
    const recipients = ['qzm:gone:0', 'qzm:b:0'];
    const link = { uid: 'link', emitter: 'qzm:a:0', recipients };
    dispatch({ type: 'ITEM_VALUE_DELEGATORS_GET_ALL_FINISHED', payload: [link] });
    fixture.detectChanges();
    expect(page.hidden).toBe(false);
    expect(page.innerText).toContain('qzm:b');

    open(ThingDetailItemValueDelegationEditComponent, inputs);
    const boxes = [...page.querySelectorAll('input')];
    expect(boxes.map(({ checked }) => checked)).toEqual([false, true, false]);
    boxes[2].click();
    fixture.detectChanges();
    button('BUTTON_SAVE').click();
    expect(sent('change-recipients')).toEqual([
      { uid: 'link', recipients: ['qzm:b:0', 'qzm:c:0'] },
    ]);
    expect(close).toHaveBeenCalled();
  });

  it('scenarios that use the thing show, and open when asked for', async () => {
    const expandBehavior = new BehaviorSubject(false);
    open(ThingDetailScenarioListComponent, { thingUID: thing.uid, expandBehavior });
    expect(page.hidden).toBe(true);
    loadScenarios('a', 'b', 'c', 'd');
    fixture.detectChanges();
    expect(page.hidden).toBe(false);
    const isOpen = () => page.querySelector('[aria-expanded]')?.ariaExpanded;
    expect(isOpen()).toBe('false');
    expandBehavior.next(true);
    fixture.detectChanges();
    expect(isOpen()).toBe('true');
  });

  describe('deletion', () => {
    let openDialog: ReturnType<typeof vi.spyOn>;
    beforeEach(() => {
      openDialog = vi.spyOn(TestBed.inject(ScreenOpener), 'openDialog').mockResolvedValue();
      open(ThingDetailDeleteComponent, { thing });
      button('DELETE_DEVICE').click();
      fixture.detectChanges();
    });

    it.each([
      ['starts when no scenario needs the thing', [], 0],
      ['is refused because of a scenario', ['Abend'], 1],
    ])('%s, also one that comes just now', async (_, labels, questions) => {
      expect(button('DELETE_DEVICE').disabled).toBe(true);
      loadScenarios(...labels);
      await wait();
      expect(ask).toHaveBeenCalledTimes(questions);
      expect(openDialog).toHaveBeenCalledTimes(1 - questions);
    });

    it.each([
      ['is refused while the scenarios do not come', false, 1],
      ['is forgotten by a user who has gone on', true, 0],
    ])('%s', async (_, goesOn, questions) => {
      if (goesOn) TestBed.inject(NavigationService).currentView.set({} as BaseView);
      await wait(10_000);
      expect(ask).toHaveBeenCalledTimes(questions);
      expect(openDialog).not.toHaveBeenCalled();
      expect(button('DELETE_DEVICE').disabled).toBe(false);
    });
  });

  describe('firmware', () => {
    const firmware = { version: '2.1', url: 'somewhere' };
    beforeEach(() => {
      backend.results[`${FIRMWARE}supported-request`] = true;
      open(ThingFirmwareUpdateDetailComponent, { thingUID: thing.uid });
    });
    const search = async (time?: number) => {
      button('SEARCH').click();
      await wait(time);
    };

    it('is searched, and installed when the user agrees', async () => {
      backend.results[`${FIRMWARE}available-request`] = firmware;
      await search();
      expect(page.innerText).toContain('NEW_FIRMWARE');
      ask.mockResolvedValueOnce(false);
      button('UPDATE_FIRMWARE').click();
      await wait(500); // A button takes no second press for this long.
      expect(sent('start-request')).toEqual([]);

      backend.refused.add(`${FIRMWARE}start-request`);
      ask.mockResolvedValueOnce(true);
      button('UPDATE_FIRMWARE').click();
      await wait();
      expect(sent('start-request')).toEqual([{ thingUID: thing.uid, firmware }]);
      expect(toast.mock.lastCall?.[0]).toMatch('COULD_NOT_START');
      expect(button('UPDATE_FIRMWARE').disabled).toBe(false);
    });

    it.each([
      ['there is none', null, 0, 'NO_UPDATE'],
      ['nobody answers', undefined, 60_000, 'UPDATE_ERROR'],
    ])('can be searched again when %s', async (_, result, time, message) => {
      if (result === null) backend.results[`${FIRMWARE}available-request`] = result;
      await search(time);
      expect(page.innerText).toContain(message);
      expect(button('RETRY').disabled).toBe(false);
    });
  });
});
