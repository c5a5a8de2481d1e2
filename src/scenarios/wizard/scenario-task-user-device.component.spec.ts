/*
 * Tests the page for choosing phones, and the one for the recipients of a message, against a fake
 * backend. The setup puts a NOBODY_HOME trigger into the store that names only a geofence
 * assignment; which phones it watches comes from a separate answer, set by `watch`. Each test
 * prepares the answers first, then calls `open`, presses buttons by their German text and reads
 * from the store what was chosen.
 */
import type { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Logger } from '@hb/base-ui/util';
import { FakeCommunicationService } from '@hb/core/backend';
import { StoreService } from '@hb/core/store';
import {
  createTaskRecord,
  ScenarioActions,
  ScenarioTaskKind,
  selectScenarios,
} from '@hb/scenarios/data';
import { provideFakeHome, useGermanTexts } from '@hb/testing';
import { ScenarioActionRecipientComponent } from '../editors/recipients.component';
import { ScenarioTaskUserDeviceComponent } from './scenario-task-user-device.component';

const RECIPIENTS = 'GET /notification-service/api/v1/recipients/';
const SUBSCRIPTION = 'application/vnd.hearthbloom.event-subscription-v2+json';
/**
 * The uuid equals the label, so that one name serves both to find a button and to check what was
 * chosen.
 */
const phones = ['Mia', 'Ben', 'Emma'].map((name) => ({
  ...{ uuid: name, label: name, channel: 'ANDROID_PUSH' },
}));

describe('ScenarioTaskUserDeviceComponent', () => {
  let backend: FakeCommunicationService;

  beforeEach(() => {
    TestBed.configureTestingModule({ providers: [provideFakeHome()] });
    useGermanTexts();
    backend = TestBed.inject(FakeCommunicationService);
    backend.answers[RECIPIENTS] = { content: phones };
    const scenarioActions = TestBed.inject(ScenarioActions);
    scenarioActions.initializeTaskCreation({
      taskCategory: ScenarioTaskKind.SCENARIO_TRIGGER,
      entryPoint: 'NOBODY_HOME',
      allowedTaskTypes: ['NOBODY_HOME'],
      previousValue: createTaskRecord('NOBODY_HOME', { geofenceAssignmentUID: 'a' }),
    });
    scenarioActions.setTaskCreationTaskType('NOBODY_HOME');
  });

  async function open(component: Type<unknown> = ScenarioTaskUserDeviceComponent) {
    const fixture = TestBed.createComponent(component);
    await fixture.whenStable();
    const page: HTMLElement = fixture.nativeElement;
    const find = (name: string) =>
      [...page.querySelectorAll<HTMLElement>('[role=button], button')].find(({ textContent }) =>
        textContent.includes(name),
      );
    // These are functions because the page changes with each press; a value read here once would
    // be stale.
    return {
      text: () => page.textContent,
      find,
      async press(name: string) {
        find(name)!.click();
        await fixture.whenStable();
      },
      next: () => find('Weiter') as HTMLButtonElement,
      chosen: () =>
        selectScenarios(TestBed.inject(StoreService).getState()).taskCreationState.items,
    };
  }

  // The uid is the geofenceAssignmentUID of the edited task, which ties these phones to it.
  const watch = (...deviceUUIDs: string[]) =>
    (backend.results[SUBSCRIPTION] = { content: [{ uid: 'a', deviceUUIDs }] });

  it('offers no phones before it knows which ones the task watches', async () => {
    // The refused request is logged as an error; the mock keeps that out of the test output.
    vi.spyOn(Logger, 'log').mockReturnValue();
    watch('Mia', 'Ben');
    // Only the subscription fails, while the phones themselves could load. The list has to wait
    // for both, or a tap would start from a choice that lacks the watched phones.
    backend.refused.add(SUBSCRIPTION);
    const { chosen, find, next, press, text } = await open();
    expect(text()).toContain('Die Handys lassen sich gerade nicht laden');
    expect(find('Emma')).toBeUndefined();
    expect(next().disabled).toBe(true);

    backend.refused.clear();
    await press('Noch einmal versuchen');
    expect(text()).toMatch(/2\s+Handys ausgewählt/);
    await press('Emma');
    await press('Weiter');
    expect(chosen()).toEqual(['Mia', 'Ben', 'Emma']);
  });

  it('goes on without a phone that has gone', async () => {
    watch('gone', 'Ben');
    const { chosen, press } = await open();
    // Nothing was tapped before, so the vanished phone is left out without any toggle.
    await press('Weiter');
    expect(chosen()).toEqual(['Ben']);
  });

  it('does not go on with only a phone that has gone, which leaves with the first tap', async () => {
    watch('gone');
    const { chosen, next, press, text } = await open();
    expect(text()).toMatch(/0\s+Handys ausgewählt/);
    expect(next().disabled).toBe(true);
    // The toggle starts from the chosen phones that are still listed, here none, so only Mia is
    // left.
    await press('Mia');
    await press('Weiter');
    expect(chosen()).toEqual(['Mia']);
  });

  it.each([
    [['open'], 0],
    [['open', 'Mia'], 1],
  ])('counts no address for messages that is not confirmed: %s', async (recipients, count) => {
    // A mail address with enabled set to false is open: alone it leaves the count at 0, next to
    // Mia at 1.
    const address = { uuid: 'open', label: 'oma@home', channel: 'EMAIL', enabled: false };
    backend.answers[RECIPIENTS] = { content: [...phones, address] };
    TestBed.inject(ScenarioActions).initializeTaskCreation({
      taskCategory: ScenarioTaskKind.SCENARIO_ACTION,
      entryPoint: 'PUSH_MESSAGE',
      allowedTaskTypes: ['PUSH_MESSAGE'],
      previousValue: createTaskRecord('PUSH_MESSAGE', { recipients }),
    });
    TestBed.inject(ScenarioActions).setTaskCreationTaskType('PUSH_MESSAGE');
    const { chosen, next, press, text } = await open(ScenarioActionRecipientComponent);
    expect(text()).toMatch(new RegExp(`${count}\\s+Empfänger`));
    expect(next().disabled).toBe(count === 0);
    // With a count of 0 the button is disabled and the click does nothing, so no items reach the
    // store. With 1 the untouched list is passed on whole, the open address included.
    await press('Weiter');
    // Who changes nothing keeps it.
    expect(chosen()).toEqual(count === 0 ? undefined : recipients);
  });
});
