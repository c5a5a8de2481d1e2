/*
 * Answers the app's requests for meter totals and charts. A request picks devices by data type and
 * uid, and a frame with a date yields the boundaries between which the points are measured. For
 * each point, the devices that were measuring then give a count or an average, and these are
 * combined into one value. Times are wall-clock times written as if they were UTC, so that
 * requested dates, boundaries and measured spans can be compared directly.
 */
import { Router, type Response } from 'express';
import { fail, homeOf, type Domain } from '../domain';
import type { DecimalValue } from '../home/records';
import { DAY, HOUR } from '../home/time';
import { average, count, overlap, type Device, type Span } from './measured-values';

const categories: Record<string, string> = {
  ENERGY: 'ENERGY_TOTAL',
  HUMIDITY: 'HUMIDITY',
  TEMPERATURE: 'TEMPERATURE',
};

/** The times between the points of a chart, for a period that holds the given day. */
const boundaries: Record<string, (day: Date) => number[]> = {
  // One boundary more than there are points: 25 hours enclose 24 spans.
  day: (day) => Array.from({ length: 25 }, (_, hour) => day.getTime() + hour * HOUR),
  week: (day) => Array.from({ length: 8 }, (_, index) => findMonday(day) + index * DAY),
  // Splits a month at its Mondays, so the first and last spans can be short. For March 2025 the
  // candidates start on 24 February, which is dropped, and the points begin on 1, 3, 10, 17, 24
  // and 31 March. A Monday on the 1st is dropped too, as it would repeat the start.
  month: (day) => {
    const [start, end] = [startOfMonth(day, 0), startOfMonth(day, 1)];
    const mondays = Array.from(
      { length: 6 },
      (_, week) => findMonday(new Date(start)) + week * 7 * DAY,
    );
    return [start, ...mondays.filter((monday) => monday > start && monday < end), end];
  },
  year: (day) =>
    Array.from({ length: 13 }, (_, month) => startOfMonth(day, month - day.getUTCMonth())),
};

const routes = Router();
routes.post('/features/api/v1/analytics/getOverall', ({ body }, response) => {
  const meters = findDevices(response, body);
  response.status(201).json({
    value: meters.reduce(
      (sum, { item }) => sum + (item.state.value as DecimalValue).decimalNumber,
      0,
    ),
  });
});
routes.post('/features/api/v1/analytics/getData/:frame', ({ body, params }, response) => {
  // Only the date part counts: "2025-03-06 00:00" becomes midnight UTC on 6 March.
  const day = new Date(`${String(body.dateInRange).slice(0, 10)}T00:00:00Z`);
  // Object.hasOwn keeps inherited names such as "toString" from passing as a frame.
  if (!Object.hasOwn(boundaries, params.frame) || Number.isNaN(day.getTime())) {
    return fail(response, 400, `no ${params.frame} with ${body.dateInRange}`);
  }
  const devices = findDevices(response, body);
  const times = boundaries[params.frame](day);
  const points = times.slice(1).map((to, index) => {
    const span = { from: times[index], to };
    // The value of an hour carries the time of its end, all others that of their start.
    const time = params.frame === 'day' ? to : span.from;
    return {
      time: new Date(time).toISOString().slice(0, 19),
      value: measure(devices, span, body.dataType === 'ENERGY'),
    };
  });
  response.status(201).json(points);
});

export const analyticsDomain: Domain = { routes };

/** The sum of all meters, or the average of all sensors. Null when none was there at the time. */
function measure(devices: Device[], span: Span, isCounted: boolean): number | null {
  const values = devices
    .filter(({ measured }) => {
      // Without a common time the end is not after the start. Such devices must go, as their
      // average would divide by zero days.
      const { from, to } = overlap(measured, span);
      return from < to;
    })
    .map((device) => (isCounted ? count : average)(device, span));
  if (values.length === 0) return null;
  const sum = values.reduce((total, value) => total + value, 0);
  return isCounted ? sum : sum / values.length;
}

function findDevices(
  response: Response,
  request: { dataType: string; devices: string[] },
): Device[] {
  const { places, things } = homeOf(response);
  const now = readWallClock(new Date());
  return things.list().flatMap((thing) =>
    thing.items
      .filter(({ category, uid }) => {
        return category === categories[request.dataType] && request.devices.includes(uid);
      })
      .map((item) => {
        const latest = readWallClock(new Date(item.state.lastUpdatedValueDate));
        // A device that has been silent for no longer than a day has had nothing new to tell.
        const to = now - latest > DAY ? latest : now;
        const from = readWallClock(new Date(thing.properties['CREATION_DATE']));
        // A device that is in no place counts as outdoors, which makes its values swing more.
        const isOutdoors = !places.list().some((place) => place.things.includes(thing.uid));
        return { item, isOutdoors, measured: { from, to } };
      }),
  );
}

/**
 * Shifts a moment so that its UTC fields read as local time. Two hours ahead of UTC the offset is
 * -120, so 12:00Z becomes 14:00Z.
 */
function readWallClock(date: Date): number {
  return date.getTime() - date.getTimezoneOffset() * 60_000;
}

/**
 * getUTCDay starts with Sunday as 0. Adding 6 modulo 7 makes Monday 0 and Sunday 6, so a Sunday
 * belongs to the week that began six days earlier.
 */
function findMonday(day: Date): number {
  return day.getTime() - ((day.getUTCDay() + 6) % 7) * DAY;
}

/**
 * Date.UTC carries months over, so December plus 1 is January of the next year.
 */
function startOfMonth(day: Date, distance: number): number {
  return Date.UTC(day.getUTCFullYear(), day.getUTCMonth() + distance);
}
