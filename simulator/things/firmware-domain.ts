import { setTimeout as wait } from 'node:timers/promises';
import type { Domain } from '../domain';
import type { Home } from '../home/home';
import { Refusal } from '../home/records';

interface Firmware {
  version: string;
  url: string;
}

const newest: Firmware = { version: '1.5.0', url: 'https://firmware.invalid/1.5.0.bin' };
/** How long each step of an update takes, in ms. */
const STEP = 1000;

/** Devices on mains power can be updated. */
function isSupported({ things }: Home, thingUID: string): boolean {
  return things.get(thingUID).items.every(({ category }) => category !== 'BATTERY');
}

function findUpdate(home: Home, thingUID: string): Firmware | null {
  const { FIRMWARE_VERSION } = home.things.get(thingUID).properties;
  return isSupported(home, thingUID) && FIRMWARE_VERSION !== newest.version ? newest : null;
}

async function update({ announce, things }: Home, thingUID: string, version: string) {
  const tell = (statusCode: string) =>
    announce('firmware.thing-firmware-update-process-state-changed-event-v1', {
      thingUID,
      statusCode,
    });
  await wait(STEP);
  tell('STARTED');
  things.setAttribute(thingUID, 'status', { value: 'OFFLINE', detailInfo: 'FIRMWARE_UPDATING' });
  for (const state of ['DOWNLOADING', 'UPDATING']) {
    await wait(STEP);
    tell(state);
  }
  await wait(STEP);
  const { properties } = things.get(thingUID);
  things.setAttribute(thingUID, 'properties', { ...properties, FIRMWARE_VERSION: version });
  things.setAttribute(thingUID, 'status', { value: 'ONLINE', detailInfo: 'NONE' });
  tell('FINISHED');
}

/** New firmware for single devices. */
export const firmwareDomain: Domain = {
  requests: {
    'firmware.thing-firmware-update-supported-request': isSupported,
    'firmware.thing-firmware-update-available-request': findUpdate,
    'firmware.thing-firmware-update-start-request': (
      home,
      { thingUID, firmware }: { thingUID: string; firmware: Firmware },
    ) => {
      const found = findUpdate(home, thingUID);
      if (!found || firmware.version !== found.version) throw new Refusal(409, 'nothing to update');
      update(home, thingUID, found.version).catch((error) =>
        console.warn(`The update of ${thingUID} ended early:`, error.message),
      );
    },
  },
};
