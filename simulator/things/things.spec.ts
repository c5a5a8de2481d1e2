/*
 * Tests devices, links and firmware updates from the side of an app: requests go in, and the
 * announced events and loaded topics are checked. Devices react after a delay, so results are
 * polled rather than read at once. Every test gets a fresh home, which lets it count events and
 * rely on the starting values of `furniture.ts`.
 */
import { beforeEach, expect, it } from 'vitest';
import type { Item, Thing } from '../home/records';
import { startTestHome, type App } from '../testing';

const home = await startTestHome();
let app: App;
beforeEach(async () => {
  app = await home.startAfresh();
});

const percent = (decimalNumber: number) => ({ decimalNumber, unit: 'PERCENT' });
const command = (itemUID: string, value: unknown) =>
  app.request('thing.itemstate-value-change-request-v1', { itemUID, value });

/** The reported values of an item, without the targets. */
function reports(itemUID: string): unknown[] {
  const events = app.events('thing.itemstate-value-changed-event-v1') as {
    itemUID: string;
    value: unknown;
    targetValue: boolean;
  }[];
  // A command announces its target at once under the same event name, before the device reports.
  // Without this filter each commanded value would show up twice.
  return events
    .filter((event) => event.itemUID === itemUID && !event.targetValue)
    .map(({ value }) => value);
}

async function findThing(uid: string): Promise<Thing> {
  const things: Thing[] = await app.load('things-v2');
  return things.find((thing) => thing.uid === uid)!;
}

it('keeps the level of a light in step with its switch', async () => {
  const [light, level] = ['qzm:dining-light:switch', 'qzm:dining-light:dimmer'];
  await command(light, false);
  await expect.poll(() => reports(level)).toEqual([percent(0)]);
  await command(light, true);
  await expect.poll(() => reports(level).at(-1)).toEqual(percent(60));
  // The switch was never commanded here: a level of 0 makes it report false by itself, the third
  // value expected below.
  await command(level, percent(0));
  await expect.poll(() => reports(light)).toEqual([false, true, false]);
});

it('moves a shutter bit by bit, and turns round for a newer command', async () => {
  const shutter = 'qzm:terrace-shutter:shutter';
  await command(shutter, percent(0));
  await expect.poll(() => reports(shutter).length).toBe(2);
  // Sent while the shutter stands at 80 on its way from 100 to 0. It turns and goes one stretch of
  // 10 to 90; the remaining 5 is less than a stretch, so it then reports 95 directly.
  await command(shutter, percent(95));
  await expect
    .poll(() => reports(shutter))
    .toEqual([percent(90), percent(80), percent(90), percent(95)]);
  expect((await findThing('qzm:terrace-shutter')).status.detailInfo).toBe('NONE');

  // One that has not told where it is arrives all the same.
  await home.steer('PUT', `items/${shutter}`, { value: null });
  // With an unknown position there is no way to divide into stretches, so the shutter reports 50
  // in one go.
  await command(shutter, percent(50));
  await expect.poll(() => reports(shutter).at(-1)).toEqual(percent(50));
});

it('changes a setting and what depends on it', async () => {
  const { configuration } = await findThing('qzm:hall-keypad');
  const configurationParameterUID = configuration.parameters[0].uid;
  const change = (value: string) =>
    app.request('thing.configuration-parameter-change-request-v1', {
      configurationParameterUID,
      value,
    });
  expect(await change('TRIPLE')).toMatchObject({ status: 400 });
  expect(await change('SINGLE')).toMatchObject({ status: 200 });
  // Exactly one event, so the refused value before it announced nothing.
  expect(app.events('thing.configuration-parameter-changed-event-v1')).toEqual([
    { configurationParameterUID, value: 'SINGLE', targetValue: 'SINGLE' },
  ]);
  expect((await findThing('qzm:hall-keypad')).properties['KEY_LAYOUT_PATTERN']).toBe('1,3');
});

it('hands a value on along a link', async () => {
  const temperature = { decimalNumber: 19, unit: 'CELSIUS' };
  const isLinked = async () => {
    const { items } = await findThing('qzm:bedroom-radiator');
    return items.find(({ category }: Item) => category === 'TEMPERATURE_SETPOINT')?.state;
  };
  await command('qzm:bedroom-thermostat:temperature-setpoint', temperature);
  // The radiator is asleep and takes 3000 ms to carry out the command, so the poll sees the value
  // as its target. Once reached, the target would be gone.
  await expect.poll(isLinked).toMatchObject({ targetValue: temperature });
  const [link] = await app.load('delegators-v1');
  await app.request('delegator.delegator-remove-request-v1', { uid: link.uid });
  expect(await app.load('delegators-v1')).toEqual([]);
});

// The steps take longer than the default time limits of a test and a poll, so both are raised,
// with the poll ending first.
it('updates the firmware of a device step by step', { timeout: 10_000 }, async () => {
  const thingUID = 'qzm:floor-lamp';
  const ask = (step: string, body: unknown) =>
    app.request(`firmware.thing-firmware-update-${step}-request`, body);
  const { result: firmware } = await ask('available', thingUID);
  expect(await ask('start', { thingUID, firmware })).toMatchObject({ status: 200 });
  const states = () =>
    app
      .events('firmware.thing-firmware-update-process-state-changed-event-v1')
      .map((event) => (event as { statusCode: string }).statusCode);
  await expect
    .poll(states, { timeout: 9000 })
    .toEqual(['STARTED', 'DOWNLOADING', 'UPDATING', 'FINISHED']);
  expect((await findThing(thingUID)).properties['FIRMWARE_VERSION']).toBe(firmware.version);
  expect((await ask('available', thingUID)).result).toBeNull();
});
