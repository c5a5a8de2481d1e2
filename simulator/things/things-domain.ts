/*
 * Connects `Things` with the outside in two ways. The routes in `orders` play the part of the
 * devices: they report values directly, without the checks of a command. The topic and the
 * requests serve the apps, whose commands may be refused and take effect only after the device's
 * reaction time.
 */
import { Router } from 'express';
import { setTimeout as wait } from 'node:timers/promises';
import { done, homeOf, type Domain } from '../domain';
import { correctLabel, type DecimalValue } from '../home/records';
import type { Things } from './things';

const orders = Router();
orders.get('/things', (_, response) => {
  response.json(homeOf(response).things.list());
});
orders.put('/items/:uid', ({ params, body }, response) => {
  homeOf(response).things.report(params.uid, body.value, body.lastUpdatedValueDate);
  done(response);
});
// Reports the push and the release one after the other, so listeners see both and the key ends up
// released.
orders.post('/keys/:uid', ({ params, body }, response) => {
  const { things } = homeOf(response);
  things.report(params.uid, { pushed: true, pushType: body.pushType ?? 'SHORT' });
  things.report(params.uid, { pushed: false, pushType: 'UNKNOWN' });
  done(response);
});
orders.delete('/things/:uid', ({ params }, response) => {
  homeOf(response).removeThing(params.uid);
  done(response);
});
orders.post('/reports', async ({ body }, response) => {
  response.json({ sent: await sendReports(homeOf(response).things, body.rate, body.seconds) });
});

/** Lets the sensors report at an even rate, and counts the reports. */
async function sendReports(things: Things, rate: number, seconds: number): Promise<number> {
  const start = performance.now();
  const count = Math.round(rate * seconds);
  for (let sent = 0; sent < count; sent++) {
    // Each report is due at a time counted from the start, so delays do not add up: at a rate of
    // 50, report 100 is due after 2000 ms. When late, it goes out without waiting until the rate
    // is caught up.
    const early = start + (sent * 1000) / rate - performance.now();
    if (early > 0) await wait(early);
    things.reportNext();
  }
  return count;
}

const raised: DecimalValue = { decimalNumber: 100, unit: 'PERCENT' };

/** The devices and what they can do. */
export const thingsDomain: Domain = {
  start: ({ things }) => {
    // Drives the shutter up by an ordinary command, so it moves in stretches and reports on the
    // way.
    things.abilities.set('CALIBRATE', ({ uid }) => things.commandAll([uid], 'SHUTTER', raised));
  },
  orders,
  topics: {
    'things-v2': ({ things }) => ({
      name: 'thing.things',
      modelDate: things.modelDate,
      content: things.list(),
      changes: things.listChanges(),
    }),
  },
  requests: {
    'thing.itemstate-value-change-request-v1': (
      { things },
      { itemUID, value }: { itemUID: string; value: unknown },
    ) => things.command(itemUID, value),
    'thing.configuration-parameter-change-request-v1': (
      { things },
      body: { configurationParameterUID: string; value: unknown },
    ) => things.setParameter(body.configurationParameterUID, body.value),
    'thing.configuration-command-perform-request-v1': ({ things }, commandUID: string) =>
      things.perform(commandUID),
    'thing.thing-label-change-request-v1': (
      { things },
      { thingUID, label }: { thingUID: string; label: string },
    ) => things.setAttribute(thingUID, 'label', correctLabel(label)),
    'thing.thing-deletable-change-request-v1': (
      { things },
      { thingUID, deletable }: { thingUID: string; deletable: boolean },
    ) => things.setAttribute(thingUID, 'deletable', deletable),
  },
};
