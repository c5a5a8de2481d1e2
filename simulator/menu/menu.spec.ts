/*
 * Tests charts, support tickets and help pages over HTTP against one test home that all cases
 * share. The chart cases compare sums across frames instead of fixed points, because the values
 * are calculated and depend on the current time. Tickets go in through the app's route and are
 * read back through the steering one.
 */
import { expect, it } from 'vitest';
import { startTestHome } from '../testing';

const home = await startTestHome();

/**
 * Fetches one device's chart and adds up its points, with null counted as 0, so that months or
 * years without values do not spoil the sum.
 */
async function measure(dataType: string, device: string, frame: string, day: string) {
  const body = JSON.stringify({ dataType, devices: [device], dateInRange: `${day} 00:00` });
  const path = `/features/api/v1/analytics/getData/${frame}`;
  const reply = await home.request('POST', path, body);
  const points: { time: string; value: number | null }[] = await reply.json();
  const sum = points.reduce((total, { value }) => total + (value ?? 0), 0);
  return { points, sum };
}

it('adds up what a meter has counted, from hours to years and to what the meter shows', async () => {
  const count = (...period: [frame: string, day: string]) =>
    measure('ENERGY', 'qzm:washing-machine:energy-total', ...period);
  const week = await count('week', '2025-03-06');
  expect(week.points).toHaveLength(7);
  // 6 March 2025 is a Thursday, hence the fourth point of a week that starts on Monday.
  expect((await count('day', '2025-03-06')).sum).toBeCloseTo(week.points[3].value!);
  const month = await count('month', '2025-03-31');
  expect(month.points.map(({ time }) => time.slice(0, 10))).toEqual(
    ['01', '03', '10', '17', '24', '31'].map((day) => `2025-03-${day}`),
  );
  const year = await count('year', '2025-01-01');
  expect(month.sum).toBeCloseTo(year.points[2].value!);

  // The yearly counts are shares of the meter's reading, so together they must give it back. This
  // needs a first year no later than the one in which the device was added.
  let total = 0;
  for (let date = 2024; date <= new Date().getFullYear(); date++) {
    total += (await count('year', `${date}-06-01`)).sum;
  }
  expect(total).toBeCloseTo(203.66);
});

it('knows no values of the future, nor of a sensor that has gone silent', async () => {
  const averages = async (sensor: string, frame: string, day: string) =>
    (await measure('TEMPERATURE', sensor, frame, day)).points.map(({ value }) => value);
  const [radiator, weather] = ['living-radiator', 'weather-station'].map(
    (thing) => `qzm:${thing}:temperature`,
  );
  expect((await averages(radiator, 'year', '2025-01-01'))[0]).toBeGreaterThan(15);
  const nextYear = `${new Date().getFullYear() + 1}-12-31`;
  expect(await averages(radiator, 'year', nextYear)).toEqual(Array(12).fill(null));
  const today = new Date().toISOString().slice(0, 10);
  // The station's last report is more than a day old, so its measured time ended before today
  // began and no hour has a value.
  expect(await averages(weather, 'day', today)).toEqual(Array(24).fill(null));
});

it('keeps the tickets for the support, and refuses an empty one', async () => {
  const tickets = '/features/api/v1/support-tickets/';
  const ticket = { subject: 'Hilfe', description: 'Es geht nicht', contactEmailAddress: 'a@b.c' };
  // Sent without a body, which the route treats like a ticket with no fields.
  expect((await home.request('POST', tickets)).status).toBe(400);
  expect((await home.request('POST', tickets, JSON.stringify(ticket))).status).toBe(201);
  expect(await (await home.steer('GET', 'tickets')).json()).toEqual([ticket]);
});

it('has a support page for each device, also with letters that addresses encode', async () => {
  const page = '/support/sections/360007999091-Tür-und-Fensterkontakt';
  expect(await (await fetch(home.url + page)).text()).toContain('<h1>Tür und Fensterkontakt</h1>');
});
