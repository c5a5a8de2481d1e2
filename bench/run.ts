/*
 * Builds the app and the bench page, serves the latter, and runs the measurements one after the
 * other, so that they do not compete for the machine. Each figure is printed as soon as its
 * measurement ends, and one broken limit makes the whole run fail.
 */
import { execFileSync } from 'node:child_process';
import type { AddressInfo } from 'node:net';
import express from 'express';
import { chromium } from 'playwright';
import { findBrowser } from '../scripts/browser';
import { devicePicker } from './device-picker';
import { dragControls } from './drag-controls';
import type { Measurement } from './figure';
import { freshStart } from './fresh-start';
import { gatewayEvents } from './gateway-events';
import { pushScreen } from './push-screen';
import { thingList } from './thing-list';
import { thingPages } from './thing-pages';
import { thingReports } from './thing-reports';
import { thingTaps } from './thing-taps';
import { warmStart } from './warm-start';

/** What is measured, in this order. */
const measurements: readonly Measurement[] = [
  freshStart,
  warmStart,
  gatewayEvents,
  thingList,
  thingTaps,
  thingReports,
  thingPages,
  devicePicker,
  pushScreen,
  dragControls,
];

// A build that fails throws here, before a server or browser is started. Only its errors are
// shown.
for (const build of ['build', 'build:bench']) {
  execFileSync('npm', ['run', build], { stdio: ['ignore', 'ignore', 'inherit'] });
}
/**
 * Port 0 lets the system choose a free one, which the next line reads back.
 */
const server = express().use(express.static('dist/bench')).listen(0);
const address = `http://localhost:${(server.address() as AddressInfo).port}`;
const browser = await chromium.launch({ executablePath: findBrowser() });
try {
  for (const measure of measurements) {
    for (const { name, value, unit, limit = Infinity } of await measure(browser, address)) {
      // Written as a negation so that NaN, which is below nothing, counts as broken. A value equal
      // to its limit is broken as well: 50 with a limit of 50 fails.
      const isBroken = !(value < limit);
      const bound = limit === Infinity ? '' : `(${isBroken ? 'NOT ' : ''}below ${limit})`;
      console.log(`${name.padEnd(60)}${value.toFixed(2).padStart(8)} ${unit} ${bound}`);
      // Sets only the code, so the remaining measurements still run and the browser and server are
      // closed.
      if (isBroken) process.exitCode = 1;
    }
  }
} finally {
  await browser.close();
  server.close();
}
