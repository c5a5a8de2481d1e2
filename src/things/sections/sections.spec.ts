/*
 * Tests the cards and dialogs of a thing's page from the outside, through their buttons and text,
 * with the store in place and a fake backend. Before each test the clock is faked, the mocks are
 * reset and the shared thing is reported. A test then prepares the backend's answers, opens a
 * component, clicks, and lets time pass with wait(). What it checks is the page, the requests
 * sent, the messages told, and the calls of the two shared mocks, ask and close.
 */
import { inputBinding, type Type } from '@angular/core';
import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { BehaviorSubject } from 'rxjs';
import { type BaseView, NavigationService } from '@hb/base-ui/navigation';
import { ToastService } from '@hb/base-ui/overlays';
import { AlertService } from '@hb/controls';
import { FakeCommunicationService } from '@hb/core/backend';
import { provideComponents, ScreenOpener, ThingWizardRegistryService } from '@hb/core/registry';
import { StoreService } from '@hb/core/store';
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

/**
 * Registered through a shorthand property, so the class name is also the key in the registry.
 * Renaming the class changes that key.
 */
class ThingWizardContainerComponent {}

/**
 * The start of three request names. The tests add 'supported-request', 'available-request' or
 * 'start-request'.
 */
const FIRMWARE = 'application/vnd.hearthbloom.firmware.thing-firmware-update-';
const PERFORM = 'application/vnd.hearthbloom.thing.configuration-command-perform-request-v1+json';

describe('sections of the page of a thing', () => {
  // Shared by all tests, so they report changed copies of it and leave the object itself as it is.
  const thing = createFakeThing([[ItemCategory.KEY, false]], { label: 'Taster' });
  const busy = { value: ThingStatusValue.OFFLINE, detailInfo: ThingStatusDetailInfo.BUSY };
  const updating = {
    value: ThingStatusValue.OFFLINE,
    detailInfo: ThingStatusDetailInfo.FIRMWARE_UPDATING,
  };
  // Created once and handed to components as the AlertService's method and the modal's close, so
  // their calls and answers would leak into the next test without the reset in beforeEach.
  const ask = vi.fn();
  const close = vi.fn();
  let backend: FakeCommunicationService;
  let fixture: ComponentFixture<unknown>;
  let page: HTMLElement;

  beforeEach(() => {
    // Comes before any component exists, so that timeouts started later run on the fake clock and
    // a minute costs no real time.
    vi.useFakeTimers();
    // A reset also drops prepared answers, such as the lasting 'true' that the firmware tests give
    // to ask.
    for (const mock of [ask, close]) mock.mockReset();
    TestBed.configureTestingModule({
      providers: [
        provideFakeHome(),
        provideComponents(ThingWizardRegistryService, { ThingWizardContainerComponent }),
        { provide: AlertService, useValue: { ask } },
      ],
    });
    backend = TestBed.inject(FakeCommunicationService);
    report(thing);
  });

  afterEach(() => vi.useRealTimers());

  // Bypasses the backend: what the gateway would report goes straight into the store.
  const dispatch = (...actions: { type: string; payload: unknown }[]) =>
    TestBed.inject(StoreService).dispatch(...actions);
  // Reporting a thing again under the same uid serves as news about it, for example a new status.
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

  // Replaces fixture and page, so after a second call the helpers below look at the newly opened
  // component and no longer at the first.
  function open(section: Type<unknown>, inputs: Record<string, unknown>): void {
    const bindings = Object.entries(inputs).map(([name, value]) => inputBinding(name, () => value));
    fixture = TestBed.createComponent(section, { bindings });
    // Has to happen before detectChanges, as dialog pages count on their modal from the first
    // drawing on. For plain cards the extra property does no harm.
    Object.assign(fixture.componentInstance as object, { parentModal: { close } });
    page = fixture.nativeElement;
    fixture.detectChanges();
  }
  // Even with 0 it lets settled promises and timers that are due run, and then draws the result.
  // Without it a click shows just its immediate effect.
  const wait = async (time = 0) => {
    await vi.advanceTimersByTimeAsync(time);
    fixture.detectChanges();
  };
  // A part of the label is enough, and the first match wins. If none matches, the result is
  // undefined and the test fails at its next use.
  const button = (label: string) =>
    [...page.querySelectorAll('button')].find(({ textContent }) => textContent.includes(label))!;
  /** The titles of the messages to the user. */
  const told = () =>
    TestBed.inject(ToastService)
      .toasts()
      .map(({ parameters }) => parameters.toast.title);
  // The payloads of the calls whose name contains the text, oldest first. Refused and unanswered
  // calls are included, which lets tests check what was tried.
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

    // The third case prepares neither a result nor a refusal, so the request stays open until a
    // minute has passed.
    it.each([
      ['accepts', 0, 'SUCCESS_TOAST'],
      ['refuses', 0, 'ERROR_TOAST'],
      ['never answers', 60_000, 'NO_ANSWER'],
    ])('tell what has happened when the gateway %s', async (answer, time, expected) => {
      // A null result is an answer and means success, while a missing entry means silence.
      if (answer === 'accepts') backend.results[PERFORM] = null;
      if (answer === 'refuses') backend.refused.add(PERFORM);
      button('Einmessen').click();
      // Draws without letting promises run, so the button is seen while the request is still under
      // way.
      fixture.detectChanges();
      expect(button('Einmessen').disabled).toBe(true);
      await wait(time);
      expect(sent(PERFORM)).toEqual(['calibrate']);
      expect(told()).toEqual([`THING_CONFIGURATION.COMMAND.${expected}.TITLE`]);
      // Whatever the outcome, the command can be started again.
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
    // Finds the mark by a class name that contains 'selected' and reads the text of the first such
    // element.
    const selected = () => page.querySelector('[class*=selected]')?.textContent.trim();

    it('are sent, and the list closes after the mark was seen', async () => {
      openList();
      choose('SINGLE');
      // The mark moves at once, without waiting for an answer from the gateway.
      expect(selected()).toBe('SINGLE');
      expect(sent('parameter')).toEqual([{ configurationParameterUID: 'layout', value: 'SINGLE' }]);
      expect(close).not.toHaveBeenCalled();
      // The list stays open for up to 250 ms after the choice, so that the user sees the mark move
      // before it closes.
      await wait(250);
      expect(close).toHaveBeenCalledOnce();
    });

    it('keep their mark, and say why, while the thing takes none', async () => {
      // The status must be in the store before the choice, as it is what makes the page refuse.
      report({ ...thing, status: busy });
      openList();
      choose('SINGLE');
      // Waits as long as a successful choice needs to close the list, so that the check of close
      // below means something.
      await wait(250);
      expect(selected()).toBe('SERIES');
      expect(told()).toEqual(['THING_CONFIGURATION.NOT_CHANGED.TITLE']);
      expect(sent('parameter')).toEqual([]);
      expect(close).not.toHaveBeenCalled();
    });

    it('leave the keys of a scenario alone', async () => {
      // The ids here are in lower case, 'series', while the parameter below holds 'SERIES'. The
      // page must show the value all the same.
      const type = {
        uid: 'type',
        visibility: true,
        title: '',
        actionTitle: 'Ändern',
        values: options.map(({ id }) => ({ id: id.toLowerCase(), name: id })),
      };
      // The constraints also allow 'UNKNOWN', for which the type has no name.
      const parameter = {
        uid: 'layout',
        name: 'keyLayout',
        configurationParameterTypeUID: type.uid,
        value: 'SERIES',
        targetValue: null,
        constraints: { entries: ['SERIES', 'SINGLE', 'UNKNOWN'] },
      };
      report({ ...thing, configuration: { parameters: [parameter] } });
      // 'Abend' is triggered by item 0 of this thing, so a new layout of the keys would affect it.
      loadScenarios('Abend');
      open(ThingConfigurationParameterEnumerationComponent, {
        thingUID: thing.uid,
        configurationParameterType: type,
      });
      expect(page.innerText).toContain('SERIES');
      button('Ändern').click();
      // The check for scenarios is asynchronous even when they are loaded, so the question comes
      // after the click has returned.
      await wait();
      expect(ask.mock.lastCall?.[0].title).toBe('THING_CONFIGURATION.SCENARIO_CONFLICT.TITLE');
    });
  });

  describe('links', () => {
    const SUBSCRIPTION = 'application/vnd.hearthbloom.event-subscription-v2+json';
    const CHANGE =
      'application/vnd.hearthbloom.delegator.delegator-change-recipients-request-v1+json';
    // The emitter is item 0 of the thing 'qzm:a'. An item's uid is that of its thing plus ':' and
    // a number.
    const inputs = { itemUID: 'qzm:a:0', isEmitter: true };
    const radiator = (uid: string): Thing => {
      const made = createFakeThing([[ItemCategory.TEMPERATURE_SETPOINT, 20]], {
        uid,
        label: uid,
        thingDefinitionUID: 'radiator:1',
      });
      // The made item is stored again under a uid that starts with the thing's own, and with the
      // item type that the type infos below allow to be linked.
      const [item] = Object.values(made.items);
      const itemUID = `${uid}:0`;
      return { ...made, items: { [itemUID]: { ...item, uid: itemUID, itemTypeUID: 'setpoint' } } };
    };
    // Takes the short names: link('b', 'd') has the recipients 'qzm:b:0' and 'qzm:d:0'.
    const link = (...things: string[]) => ({
      uid: 'link',
      emitter: 'qzm:a:0',
      recipients: things.map((uid) => `qzm:${uid}:0`),
    });
    // News that reaches the app at once. It is separate from store(), which changes nothing in the
    // app until the gateway is asked, so tests can let the two differ.
    const tell = (...recipients: string[]) =>
      dispatch({ type: 'ITEM_VALUE_DELEGATOR_RECIPIENTS_CHANGED', payload: link(...recipients) });
    /** What the gateway answers to the next who asks for the links. */
    const store = (...recipients: string[]) =>
      (backend.results[SUBSCRIPTION] = { content: [link(...recipients)] });
    // The requests in these tests show the places: 1 is 'qzm:b', 2 is 'qzm:c' and 3 is 'qzm:d'.
    const boxes = () => [...page.querySelectorAll('input')];
    const ticks = () => boxes().map(({ checked }) => checked);
    const save = () => button('BUTTON_SAVE');
    // One list for each change request, so at(-1) is the latest.
    const recipients = () =>
      sent('change-recipients').map((body) => (body as { recipients: string[] }).recipients);

    beforeEach(() => {
      dispatch(
        {
          type: 'GET_THINGS_AFTER',
          payload: Object.fromEntries(
            ['qzm:a', 'qzm:b', 'qzm:c', 'qzm:d'].map((uid) => [uid, radiator(uid)]),
          ),
        },
        {
          type: 'LOAD_THING_TYPE_INFOS',
          payload: [
            {
              uid: 'radiator',
              itemValueDelegations: [{ itemTypeUID: 'setpoint', emitter: true, receiver: true }],
            },
            { uid: 'valve', itemValueDelegations: [] },
          ],
        },
      );
      // Changes are accepted unless a test refuses them or deletes this entry.
      backend.results[CHANGE] = null;
    });

    it('show once they are known', () => {
      open(ThingDetailItemValueDelegationListComponent, inputs);
      // The things are known but the links are not, so the card stays hidden.
      expect(page.hidden).toBe(true);
      dispatch({ type: 'ITEM_VALUE_DELEGATORS_GET_ALL_FINISHED', payload: [link('b')] });
      fixture.detectChanges();
      expect(page.hidden).toBe(false);
      expect(page.innerText).toContain('qzm:b');
    });

    it('change only where the user has changed them, one change after the other', async () => {
      dispatch({ type: 'ITEM_VALUE_DELEGATORS_GET_ALL_FINISHED', payload: [link('gone', 'b')] });
      open(ThingDetailItemValueDelegationEditComponent, inputs);
      expect(ticks()).toEqual([false, true, false, false]);
      boxes()[2].click();
      // Meanwhile, another phone has linked one more.
      store('gone', 'b', 'd');
      // The page knows 'gone' and 'b', the gateway by now 'gone', 'b' and 'd'. The user's one
      // change, adding 'c', is applied to the gateway's list, and 'gone' drops out as no such
      // thing exists: 'b', 'd', 'c'.
      save().click();
      // The dialog closes before the gateway has answered.
      expect(close).toHaveBeenCalled();
      await wait();
      expect(recipients()).toEqual([['qzm:b:0', 'qzm:d:0', 'qzm:c:0']]);

      open(ThingDetailItemValueDelegationEditComponent, inputs);
      // The first change has been accepted, but the news of it has not come yet, so a second one
      // cannot be saved.
      expect(save().disabled).toBe(true);
      boxes()[1].click();
      // The news confirms the first change. It ticks 'c' and 'd' but must not tick 'b' again,
      // which the user has just unticked.
      tell('b', 'd', 'c');
      await wait();
      expect(ticks()).toEqual([false, false, true, true]);
      store('b', 'd', 'c');
      save().click();
      await wait();
      expect(recipients().at(-1)).toEqual(['qzm:d:0', 'qzm:c:0']);
    });

    it('end when a type does not allow them, while those of other phones and new types stay', async () => {
      // The infos of 'valve' allow no links, whereas 'released-lately' has no infos at all. So 'e'
      // is dropped from the recipients on saving and 'f' is kept.
      report({ ...radiator('qzm:e'), thingDefinitionUID: 'valve:1' });
      report({ ...radiator('qzm:f'), thingDefinitionUID: 'released-lately:1' });
      dispatch({
        type: 'ITEM_VALUE_DELEGATORS_GET_ALL_FINISHED',
        payload: [link('e', 'f', 'b', 'c')],
      });
      const untick = async (place: number) => {
        open(ThingDetailItemValueDelegationEditComponent, inputs);
        // The recipients 'e' and 'f' get no box, so the user cannot untick them here.
        expect(boxes()).toHaveLength(4);
        boxes()[place].click();
        save().click();
        await wait();
        return recipients().at(-1);
      };
      // Meanwhile, another phone has linked one more.
      store('e', 'f', 'b', 'c', 'd');
      backend.refused.add(CHANGE);
      // From 'e', 'f', 'b', 'c', 'd' go 'e' because of its type and 'b' because it was unticked.
      // The refusal leaves the links as they were, so the same step can be repeated below.
      expect(await untick(1)).toEqual(['qzm:f:0', 'qzm:c:0', 'qzm:d:0']);
      backend.refused.delete(CHANGE);
      expect(await untick(1)).toEqual(['qzm:f:0', 'qzm:c:0', 'qzm:d:0']);
      // Without this news the change would count as unfinished and the next one could not be
      // saved.
      tell('f', 'c', 'd');
      store('f', 'c', 'd');
      await wait();
      expect(await untick(2)).toEqual(['qzm:f:0', 'qzm:d:0']);
    });

    it('leave out a device that has gone meanwhile, and do not wait for it', async () => {
      store('b');
      open(ThingDetailItemValueDelegationEditComponent, inputs);
      for (const place of [2, 3]) boxes()[place].click();
      // Comes between ticking and saving, so 'c' is still chosen when its thing no longer exists.
      dispatch({ type: 'DELETE_THING', payload: 'qzm:c' });
      save().click();
      await wait();
      expect(recipients()).toEqual([['qzm:b:0', 'qzm:d:0']]);
      // Confirms the change without 'c'. No message may follow in the next ten seconds.
      tell('b', 'd');
      await wait(10_000);
      expect(told()).toEqual([]);
    });

    it('stay as they are while the gateway does not list the device itself', async () => {
      store('b');
      open(ThingDetailItemValueDelegationEditComponent, inputs);
      boxes()[2].click();
      // Removes the emitter itself. Then no change may be sent at all, and the user is told.
      dispatch({ type: 'DELETE_THING', payload: 'qzm:a' });
      save().click();
      await wait();
      expect(sent('delegator')).toEqual([]);
      expect(told()).toEqual(['APP.GENERAL_ERROR.TITLE']);
    });

    it.each([
      ['refuses', 0, 'APP.GENERAL_ERROR'],
      ['does not answer', 20_000, 'APP.NO_ANSWER'],
      ['does not tell the present ones', 10_000, 'APP.GENERAL_ERROR'],
    ])('can be changed again when the gateway %s', async (answer, time, expected) => {
      // The wording of the case steers the set-up: 'refuses' here, and 'present' below, which
      // leaves the question for the links unanswered.
      if (answer === 'refuses') backend.refused.add(CHANGE);
      else delete backend.results[CHANGE];
      if (!answer.includes('present')) store('b');
      open(ThingDetailItemValueDelegationEditComponent, inputs);
      boxes()[2].click();
      save().click();
      await wait();
      // A refusal is settled by now. In the two silent cases the save button stays blocked until
      // the time is up. The page can still be examined, because close is a mock.
      expect(save().disabled).toBe(time > 0);
      await wait(time);
      expect(told()).toEqual([`${expected}.TITLE`]);
      expect(save().disabled).toBe(false);
    });
  });

  it('scenarios that use the thing show, and open when asked for', async () => {
    // Starts with false, so the card is drawn closed and opens on a later value.
    const expandBehavior = new BehaviorSubject(false);
    open(ThingDetailScenarioListComponent, { thingUID: thing.uid, expandBehavior });
    expect(page.hidden).toBe(true);
    loadScenarios('a', 'b', 'c', 'd');
    fixture.detectChanges();
    expect(page.hidden).toBe(false);
    // The attribute is read as text, hence 'false' and 'true' in quotes.
    const isOpen = () => page.querySelector('[aria-expanded]')?.ariaExpanded;
    expect(isOpen()).toBe('false');
    expandBehavior.next(true);
    fixture.detectChanges();
    expect(isOpen()).toBe('true');
  });

  describe('deletion', () => {
    let openDialog: ReturnType<typeof vi.spyOn>;
    beforeEach(() => {
      // Has to be in place before the click. Its calls show whether the deletion went ahead.
      openDialog = vi.spyOn(TestBed.inject(ScreenOpener), 'openDialog').mockResolvedValue();
      open(ThingDetailDeleteComponent, { thing });
      // Clicked before any scenarios are loaded, so each test starts with the check still waiting
      // for them.
      button('DELETE_DEVICE').click();
      fixture.detectChanges();
    });

    it.each([
      ['starts when no scenario needs the thing', [], 0],
      ['is refused because of a scenario', ['Abend'], 1],
    ])('%s, also one that comes just now', async (_, labels, questions) => {
      expect(button('DELETE_DEVICE').disabled).toBe(true);
      // An empty list is still dispatched: knowing that there are no scenarios differs from not
      // having heard of them.
      loadScenarios(...labels);
      await wait();
      expect(ask).toHaveBeenCalledTimes(questions);
      // Exactly one of the two happens: with 0 questions the dialog opens once, with 1 it does not
      // open.
      expect(openDialog).toHaveBeenCalledTimes(1 - questions);
    });

    it.each([
      ['is refused while the scenarios do not come', false, 1],
      ['is forgotten by a user who has gone on', true, 0],
    ])('%s', async (_, goesOn, questions) => {
      const navigation = TestBed.inject(NavigationService);
      // The check noted its screen at the click in beforeEach. A different object now looks like
      // another screen, so it ends without a question.
      if (goesOn) vi.spyOn(navigation, 'currentView').mockReturnValue({} as BaseView);
      // No scenarios come in this time, so the check gives up.
      await wait(10_000);
      expect(ask).toHaveBeenCalledTimes(questions);
      expect(openDialog).not.toHaveBeenCalled();
      expect(button('DELETE_DEVICE').disabled).toBe(false);
    });
  });

  describe('firmware', () => {
    const firmware = { version: '2.1', url: 'somewhere' };
    beforeEach(() => {
      // Set before the card opens, so that its question whether updates are supported finds an
      // answer.
      backend.results[`${FIRMWARE}supported-request`] = true;
      open(ThingFirmwareUpdateDetailComponent, { thingUID: thing.uid });
    });
    // Without a time, the undefined passed on selects the default 0 of wait().
    const search = async (time?: number) => {
      button('SEARCH').click();
      await wait(time);
    };

    it('is searched, and installed when the user agrees', async () => {
      backend.results[`${FIRMWARE}available-request`] = firmware;
      await search();
      expect(page.innerText).toContain('NEW_FIRMWARE');
      // The user declines once, so nothing may be sent.
      ask.mockResolvedValueOnce(false);
      button('UPDATE_FIRMWARE').click();
      await wait(500); // A button takes no second press for this long.
      expect(sent('start-request')).toEqual([]);

      // Agreement leads to a request that is refused. The user gets a message, and the button
      // works again.
      backend.refused.add(`${FIRMWARE}start-request`);
      ask.mockResolvedValueOnce(true);
      button('UPDATE_FIRMWARE').click();
      await wait();
      expect(sent('start-request')).toEqual([{ thingUID: thing.uid, firmware }]);
      expect(told()).toEqual(['THING_FIRMWARE_UPDATE_DETAIL.ERROR.COULD_NOT_START_TITLE']);
      expect(button('UPDATE_FIRMWARE').disabled).toBe(false);
    });

    // The start request gets no answer in any case. The thing's own news decides: a status of
    // updating, or the version '2.1' that was offered, counts as begun, and an unchanged thing
    // does not.
    it.each([
      ['begins although no answer comes', { status: updating }],
      ['is done when the connection is back', { properties: { FIRMWARE_VERSION: '2.1' } }],
      ['may begin later', {}],
    ])('%s', async (_, news) => {
      backend.results[`${FIRMWARE}available-request`] = firmware;
      await search();
      ask.mockResolvedValue(true);
      button('UPDATE_FIRMWARE').click();
      await wait();
      report({ ...thing, ...news });
      await wait(60_000);
      const hasBegun = Object.keys(news).length > 0;
      // The first call is the request for consent. A second follows when the update has begun, and
      // otherwise a message about the missing answer.
      expect(ask).toHaveBeenCalledTimes(hasBegun ? 2 : 1);
      expect(told()).toEqual(hasBegun ? [] : ['APP.NO_ANSWER.TITLE']);
    });

    it.each([
      ['there is none', null, 0, 'NO_UPDATE'],
      ['nobody answers', undefined, 60_000, 'UPDATE_ERROR'],
    ])('can be searched again when %s', async (_, result, time, message) => {
      // Null is the answer that there is no update. With undefined no entry is made, so the search
      // runs into its time limit.
      if (result === null) backend.results[`${FIRMWARE}available-request`] = result;
      await search(time);
      expect(page.innerText).toContain(message);
      expect(button('RETRY').disabled).toBe(false);
    });
  });
});
