/*
 * Holds the scenario templates as data, each with the tasks it prepares, the moves that complete
 * them and the tasks the gateway should keep afterwards. One slot serves two readers: `fillSlots`
 * follows its row and moves in the wizard, while `expectTasks` reads its category, items,
 * configuration and conditions. Moves and expected settings thus have to change together. Slots
 * shared by several templates come first, as constants or as functions of what varies, and the
 * table at the end combines them.
 */
import { geofences, recipients } from '../../simulator/users/people';
import type { PlannedTask } from './stored-scenario';
import type { Move } from './task-wizard';

/** A task that a template prepares. One without a row is complete already. */
export interface Slot extends PlannedTask {
  /**
   * Text that finds the task. A string is matched as a pattern from the beginning of a word, a
   * RegExp as it stands. If an earlier slot of the same step has the same row, `fillSlots` opens
   * the next match instead.
   */
  readonly row?: string | RegExp;
  /** What to do in the wizard that the row opens, up to its last button. */
  readonly moves?: readonly Move[];
  /**
   * Narrowed to slots, so that a condition can have a row and moves as well. `fillSlots` doesn't
   * look into conditions: those to fill in must be passed to it as slots themselves.
   */
  readonly conditions?: readonly Slot[];
}

export interface Template {
  /** The name on the card of the template. */
  readonly name: string;
  /**
   * The order counts: slots with equal rows are told apart by it, and `expectTasks` keeps it in
   * its result.
   */
  readonly triggers: readonly Slot[];
  /** The actions of each step. */
  readonly actions: readonly (readonly Slot[])[];
  /** A later change, which gives all tasks of this category other settings. */
  readonly change: {
    readonly row: string;
    /**
     * Begins with the type of the task, for the wizard of an existing task starts there. Taps on
     * devices or days toggle them, so a choice made earlier is undone by naming it again.
     */
    readonly moves: readonly Move[];
    readonly category: string;
    /**
     * Names just the settings that differ. An `item` needs its full uid here, because
     * `expectTasks` adds "qzm:" only to entries of `items`.
     */
    readonly configuration: PlannedTask['configuration'];
  };
}

/** The name of all new scenarios. */
export const LABEL = 'Ganz neu';

/**
 * Monday is 1 and Sunday 7.
 */
export const days = [1, 2, 3, 4, 5, 6, 7];
const { mia, ben, grandma } = recipients;

/**
 * The gateway keeps these three settings in an assignment, not in the task. `readTasks` merges
 * them into the configuration, which is why they can be listed here like others.
 */
const arrival: Slot = {
  row: 'Jemand kommt oder geht',
  moves: ['Mias Handy', 'Weiter', 'ankommt', 'Standort', 'Zuhause'],
  category: 'GEOLOCATION',
  configuration: {
    deviceUUIDs: [mia.uuid],
    geofenceUID: geofences.home.uid,
    geofenceStateBehaviour: 'SOMEBODY_ENTERED_FENCE',
  },
};
/**
 * The row is a parameter because the same task reads "Alle sind gegangen" as a trigger and
 * "Niemand ist da" as a condition.
 */
const nobodyThere = (row: string): Slot => ({
  row,
  moves: ['Mias Handy', 'Bens Handy', 'Weiter', 'Standort', 'Zuhause'],
  category: 'NOBODY_HOME',
  configuration: {
    deviceUUIDs: [mia.uuid, ben.uuid],
    geofenceUID: geofences.home.uid,
    geofenceStateBehaviour: 'NOBODY_IN_FENCE',
  },
});
/**
 * Without moves, the wizard is opened and saved at once.
 */
const byHand: Slot = { row: 'Auf Knopfdruck', category: 'MANUAL' };
/**
 * The keypad is named on two pages in a row. This works because `enter` doesn't go on after
 * "Weiter" until the old button is hidden.
 */
const key: Slot = {
  row: 'Taste',
  moves: ['Taster an der Haustür', 'Weiter', 'Taster an der Haustür', 'Weiter', '2'],
  category: 'KEY',
  items: ['hall-keypad:key-2'],
  configuration: { pushed: true, pushType: 'SHORT' },
};
/**
 * `expectTasks` turns this into one task with the configuration `{ value: true, item:
 * 'qzm:coffee-maker:switch' }`.
 */
const coffee: Slot = {
  // Does not match the row for a "Funkschalter".
  row: /\bSchalter/,
  moves: ['Kaffeemaschine', 'Weiter'],
  category: 'SWITCH',
  items: ['coffee-maker:switch'],
  configuration: { value: true },
};
/**
 * The days are expected in the order of the taps: "Fr", then "Mo" gives [5, 1]. Tapping "Fr" again
 * in the change of "Gute Nacht" leaves [1].
 */
const clock: Slot = {
  row: 'Uhrzeit',
  moves: ['Fr', 'Mo', { Uhrzeit: '22:45' }],
  category: 'TIME',
  configuration: { days: [5, 1], at: '22:45' },
};
const movement: Slot = {
  row: 'Bewegung',
  moves: ['Bewegungsmelder Flur', 'Weiter'],
  category: 'MOTION',
  items: ['hall-motion:motion'],
  configuration: { value: true },
};
/**
 * Two items mean two stored tasks, the terrace door first. Conditions added to this slot are
 * expected on both.
 */
const doors: Slot = {
  row: 'Tür oder Fenster',
  moves: ['Terrassentür', 'Haustür', 'Weiter'],
  category: 'CONTACT',
  items: ['terrace-door:contact', 'front-door:contact'],
  configuration: { value: true },
};
/**
 * The uids stand in the configuration, in full, because a single task watches the whole list.
 * Under `items` they would become a task each, with an `item` of its own. Without further moves,
 * `from` and `to` must be the times that the template proposes.
 */
const nothingMoves = (from: string, to: string, ...moves: readonly Move[]): Slot => ({
  row: 'Nichts bewegt sich',
  moves: ['Bewegungsmelder Flur', 'Weiter', ...moves],
  category: 'INACTIVITY',
  configuration: { days, from, to, items: ['qzm:hall-motion:motion'] },
});

/**
 * No move sets the value, so it must be what the template proposes. The same goes for `heating`
 * and `shutter`.
 */
const lamps = (value: boolean): Slot => ({
  row: 'Schalter',
  moves: ['Stehlampe', 'Emmas Nachtlicht', 'Weiter'],
  category: 'SWITCH',
  items: ['floor-lamp:switch', 'night-light:switch'],
  configuration: { value },
});
const heating = (value: number): Slot => ({
  row: 'Heizung',
  moves: ['Heizung bei Emma', 'Weiter'],
  category: 'TEMPERATURE_SETPOINT',
  items: ['emmas-radiator:temperature-setpoint'],
  configuration: { value },
});
const shutter = (value: number): Slot => ({
  row: 'Rollladen',
  moves: ['Rollladen Terrasse', 'Weiter'],
  category: 'SHUTTER',
  items: ['terrace-shutter:shutter'],
  configuration: { value },
});
/**
 * "Ton" and "Gong" lead to tone 3. The minutes end up in `backToInitialState`, which is stored
 * beside the configuration and not in it.
 */
const siren: Slot = {
  row: 'Sirene',
  moves: [
    ...['Sirene', 'Weiter', 'Ton', 'Gong'],
    ...['Danach zurückstellen', 'Verstanden', { Minuten: 15 }],
  ],
  category: 'ALARM',
  items: ['hall-siren:alarm'],
  configuration: { value: true, tone: 3 },
  backToInitialState: { value: 15, unit: 'MINUTES' },
};
/**
 * The moves choose only the interval. The count of 5 comes from the template.
 */
const pictures: Slot = {
  row: 'Kamera',
  moves: ['Kamera Einfahrt', 'Weiter', 'Abstand', '2 Sekunden'],
  category: 'IMAGE',
  items: ['driveway-camera:image'],
  configuration: { imageCount: 5, interval: 2 },
};
/**
 * The subject is the scenario's name, so this matches only if the scenario is saved as `LABEL`. No
 * move types the text: it must equal the template's own, to the letter.
 */
const message = (text: string): Slot => ({
  row: 'Nachricht',
  moves: ['Mias Handy', 'Weiter'],
  category: 'PUSH_MESSAGE',
  configuration: {
    recipients: [mia.uuid],
    subject: LABEL,
    message: text,
    template: 'notification',
    configuration: {},
  },
});

/**
 * Where a row is a time, it is the one that the template proposes: "14:00" finds the task that the
 * moves then set to 19:30. In "Heizen nach Plan" all seven days are chosen at first, so that
 * tapping "Sa" and "So" leaves [1, 2, 3, 4, 5].
 */
export const templates: readonly Template[] = [
  {
    name: 'Willkommen zu Hause',
    triggers: [arrival],
    actions: [[lamps(true), heating(24)], [message('Willkommen zu Hause!')]],
    change: {
      row: 'Jemand kommt oder geht',
      moves: ['Jemand kommt oder geht', 'Bens Handy', 'Weiter', 'Standort', 'Büro'],
      category: 'GEOLOCATION',
      configuration: { deviceUUIDs: [mia.uuid, ben.uuid], geofenceUID: geofences.office.uid },
    },
  },
  {
    name: 'Guten Abend',
    triggers: [
      {
        ...arrival,
        conditions: [
          { category: 'ASTRO_TIME_SPAN', configuration: { days, astroTimeSpan: 'NIGHT' } },
        ],
      },
    ],
    actions: [[heating(20), lamps(true)], [message('Guten Abend! Licht und Heizung sind an.')]],
    change: {
      row: 'Tageslicht',
      moves: ['Tageslicht', 'hell ist'],
      category: 'ASTRO_TIME_SPAN',
      configuration: { astroTimeSpan: 'DAY' },
    },
  },
  {
    name: 'Alle weg',
    triggers: [nobodyThere('Alle sind gegangen')],
    actions: [
      [heating(4), lamps(false)],
      [message('Alle sind unterwegs. Zu Hause ist alles aus.')],
    ],
    change: {
      row: 'Alle sind gegangen',
      moves: ['Alle sind gegangen', 'Bens Handy', 'Weiter', 'Standort', 'Büro'],
      category: 'NOBODY_HOME',
      configuration: { deviceUUIDs: [mia.uuid], geofenceUID: geofences.office.uid },
    },
  },
  {
    name: 'Panik',
    triggers: [byHand, key],
    actions: [[lamps(true), siren], [message('Hier stimmt etwas nicht. Bitte melde dich sofort!')]],
    change: {
      row: 'Sirene',
      moves: ['Sirene', 'Weiter', 'Sirene'],
      category: 'ALARM',
      configuration: { value: false },
    },
  },
  {
    name: 'Alles in Ordnung',
    triggers: [
      nothingMoves('08:00', '12:00'),
      nothingMoves('13:30', '19:00', { Von: '13:30', Bis: '19:00' }),
    ],
    actions: [[message('Hier stimmt etwas nicht. Bitte melde dich sofort!')]],
    change: {
      row: 'Nachricht',
      moves: ['Nachricht', 'Weiter', { Nachricht: 'Ruf mal an.' }],
      category: 'PUSH_MESSAGE',
      configuration: { message: 'Ruf mal an.' },
    },
  },
  {
    name: 'Gute Nacht',
    triggers: [byHand, key, coffee, clock],
    actions: [
      [lamps(false), heating(17), shutter(0)],
      [message('Gute Nacht! Zu Hause ist alles aus.')],
    ],
    change: {
      row: 'Uhrzeit',
      moves: ['Uhrzeit', 'Fr', { Uhrzeit: '00:05' }],
      category: 'TIME',
      configuration: { days: [1], at: '00:05' },
    },
  },
  {
    name: 'Jemand ist da',
    triggers: [
      { category: 'TIME', configuration: { days, at: '08:00' } },
      {
        row: '14:00',
        moves: [{ Uhrzeit: '19:30' }],
        category: 'TIME',
        configuration: { days, at: '19:30' },
      },
    ],
    actions: [[lamps(true), shutter(0)]],
    change: {
      row: 'Rollladen',
      moves: ['Rollladen', 'Weiter', { Rollladen: 20 }],
      category: 'SHUTTER',
      configuration: { value: 20 },
    },
  },
  {
    name: 'Sichere Nacht',
    triggers: [movement, doors].map((trigger) => ({
      ...trigger,
      conditions: [{ category: 'TIME_SPAN', configuration: { days, from: '00:00', to: '05:00' } }],
    })),
    actions: [[siren, lamps(true), pictures], [message('In der Nacht wurde Alarm ausgelöst.')]],
    change: {
      row: 'Kamera Einfahrt',
      moves: ['Kamera', 'Weiter', 'Anzahl', '3 Bilder'],
      category: 'IMAGE',
      configuration: { imageCount: 3 },
    },
  },
  {
    name: 'Sicher unterwegs',
    triggers: [movement, doors].map((trigger) => ({
      ...trigger,
      conditions: [nobodyThere('Niemand ist da')],
    })),
    actions: [
      [siren, lamps(true), pictures],
      [message('Alarm: Zu Hause bewegt sich etwas, obwohl niemand da ist.')],
    ],
    change: {
      row: 'Tür oder Fenster',
      moves: ['Tür oder Fenster', 'Weiter', 'geschlossen wird'],
      category: 'CONTACT',
      configuration: { value: false },
    },
  },
  {
    name: 'Guten Morgen',
    triggers: [byHand, coffee, key, clock],
    actions: [
      [lamps(true), heating(20), shutter(100)],
      [message('Guten Morgen! Dein Zuhause ist wach.')],
    ],
    change: {
      row: 'Heizung bei Emma',
      moves: ['Heizung', 'Weiter', { Heizung: 21.5 }],
      category: 'TEMPERATURE_SETPOINT',
      configuration: { value: 21.5 },
    },
  },
  {
    name: 'Heizen nach Plan',
    triggers: [
      {
        row: '06:30',
        moves: ['Sa', 'So'],
        category: 'TIME',
        configuration: { days: [1, 2, 3, 4, 5], at: '06:30' },
      },
      { category: 'TIME', configuration: { days, at: '18:00' } },
    ],
    actions: [[heating(20)], [message('Die Heizung wurde umgestellt.')]],
    change: {
      row: 'Nachricht',
      moves: ['Nachricht', 'oma.helga@example.org', 'Weiter'],
      category: 'PUSH_MESSAGE',
      configuration: { recipients: [mia.uuid, grandma.uuid] },
    },
  },
  {
    name: 'Fenster offen?',
    triggers: [
      {
        ...nobodyThere('Alle sind gegangen'),
        conditions: [
          {
            row: 'Tür oder Fenster',
            moves: ['Schlafzimmerfenster', 'Weiter'],
            category: 'CONTACT',
            items: ['bedroom-window:contact'],
            configuration: { value: true },
          },
        ],
      },
    ],
    actions: [[message('Zu Hause ist noch ein Fenster offen.')]],
    change: {
      row: 'Schlafzimmerfenster',
      moves: ['Tür oder Fenster', 'Schlafzimmerfenster', 'Terrassentür', 'Weiter'],
      category: 'CONTACT',
      configuration: { item: 'qzm:terrace-door:contact' },
    },
  },
];
