/*
 * Keeps a list of messages for each home, newest first, and serves it to the app in pages. The
 * list is filled by repeating a fixed series of events backwards in time. New messages enter at
 * the front through tellUsers, which other code can call directly and which the orders router
 * offers over HTTP. Both ways pass through deliver, so old and new messages have the same shape.
 */
import { Router } from 'express';
import { homeOf, perHome, type Domain } from '../domain';
import type { Home } from '../home/home';
import { HOUR } from '../home/time';

/** The content of a message. */
interface Sketch {
  subject?: string;
  message?: string;
  /**
   * Each kind of icon uses its own fields: WARNING_TYPE for batteries, iconId with color for
   * scenarios, iconPath for a picture. A message without an icon leaves out infos.
   */
  infos?: { WARNING_TYPE?: string; iconId?: string; color?: string; iconPath?: string };
}

function scenario(subject: string, iconId: string, color: string, message?: string): Sketch {
  return { subject, message, infos: { iconId: `scenario-${iconId}`, color: `room-${color}` } };
}

/** The messages, which repeat in this order. Together they have every kind of icon. */
const events: Sketch[] = [
  scenario('Wäsche im Blick', 'message', 'blueish', 'Bitte sieh nach der Waschmaschine.'),
  scenario('Guten Morgen', 'good-morning', 'goldenrod'),
  {
    subject: 'Batterie wird schwach',
    message: 'Heizung am Fenster: Lege bald neue Batterien ein.',
    infos: { WARNING_TYPE: 'BATTERY_WARNING' },
  },
  scenario('Gute Nacht', 'good-night', 'slateblue', 'Alle Lichter sind aus.'),
  {
    subject: 'Gateway wieder verbunden',
    message: 'Es war 12 Minuten lang nicht zu erreichen.',
    infos: { iconPath: '/assets/icons/gateway.svg' },
  },
  scenario(
    'Fenster offen?',
    'check-window',
    'turqoise',
    'Im Schlafzimmer steht ein Fenster offen.',
  ),
  scenario('Alle weg', 'away-from-home', 'seagreen'),
  {
    subject: 'Batterie fast leer',
    message: 'Haustür: Lege neue Batterien ein.',
    infos: { WARNING_TYPE: 'BATTERY_CRITICAL' },
  },
  { subject: 'Wartung in der Nacht', message: 'Zwischen 2 und 4 Uhr kann die Cloud fehlen.' },
];
/**
 * With nine events, 60 messages make six full rounds and six more. The oldest lies 59 pauses, or
 * 531 hours, before the newest.
 */
const COUNT = 60;
/** The time between two messages, so that all fill three weeks. */
const PAUSE = 9 * HOUR;

function deliver({ infos, message, subject }: Sketch, time: number) {
  return {
    body: { subject, message },
    additionalInfos: infos ?? {},
    recipientInfos: [{ deliveryTime: new Date(time).toISOString() }],
  };
}

/** The messages of a home, the newest first. */
const messagesOf = perHome(() =>
  Array.from({ length: COUNT }, (_, index) =>
    deliver(events[index % events.length], Date.now() - HOUR - index * PAUSE),
  ),
);

/** Sends the users a message. */
export function tellUsers(home: Home, sketch: Sketch) {
  const message = deliver(sketch, Date.now());
  // Adding at the front keeps the newest first, which paging relies on.
  messagesOf(home).unshift(message);
  return message;
}

const routes = Router();
routes.get('/notification-service/api/v1/notifications', ({ query }, response) => {
  // An offset of 20 and a number of 10 give the entries 20 to 29, and an offset past the end gives
  // an empty list. Without a number, a page holds 60, so messages sent later push the oldest off
  // the first page.
  const offset = Number(query['offset'] ?? 0);
  response.json(
    messagesOf(homeOf(response)).slice(offset, offset + Number(query['number'] ?? COUNT)),
  );
});

const orders = Router();
orders.post('/messages', ({ body }, response) => {
  response.json(tellUsers(homeOf(response), body));
});

/** What the home has told its users. */
export const messagesDomain: Domain = { orders, routes };
