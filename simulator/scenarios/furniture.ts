/*
 * Supplies the scenarios and geofence assignments of a simulated home as plain data, built once
 * when the module loads. The two exported lists are joined by uid: a presence task names an
 * assignment in `geofenceAssignmentUID`, and both take the uid from the same constant. `message`
 * builds the push message actions. Devices under `items` are written without a prefix, whereas
 * uids inside `settings` are complete, such as `qzm:hall-motion:motion` or `scenario:presence`. A
 * device that the home lacks makes its scenario INVALID, as the carport one shows.
 */
import { geofences, recipients } from '../users/people';
import type { ScenarioSketch, Sketch } from './furnish';
import type { Assignment } from './records';

/**
 * Days count from 1 for Monday to 7 for Sunday. `holds` compares them with `now.getDay() || 7`,
 * which turns JavaScript's 0 for Sunday into 7, so a 0 in this list would never match. The hours
 * of a time span are compared as text, start included and end excluded: '00:00' to '05:00' holds
 * at '04:59' but not at '05:00'. They need two digits, because '8:00' would sort after '19:30'.
 */
const everyDay = [1, 2, 3, 4, 5, 6, 7];
/**
 * Monday to Friday. Only the morning scenario uses it, so its 06:30 trigger leaves out 6 and 7,
 * Saturday and Sunday.
 */
const weekdays = [1, 2, 3, 4, 5];
/**
 * The first two are the watched phones and the default receivers of messages; the third gets just
 * the message of `everything-fine`. Their `uuid` is read while this module loads, so a key that
 * disappears from `recipients` would break the import with a TypeError, not just one scenario.
 */
const { mia, ben, grandma } = recipients;
/**
 * Shared as one object by the KEY triggers of `good-night`, `all-gone` and `panic`, so a change
 * here reaches all three. `runByKey` starts a trigger only if its `pushType` equals that of the
 * pressed key, hence a 'LONG' press starts none of them. The `pushed` flag is looked up in the
 * key's own state, not in the trigger.
 */
const shortPress = { pushed: true, pushType: 'SHORT' };
/**
 * The names have to stay in the order of the digits, since destructuring pairs them by position.
 * Padding to 16 digits turns '01' into `geofence:assignment:0000000000000001` for `arrival`, and
 * '04' into the same with a final 4 for `someoneThere`. As the uids are fixed, the scenarios below
 * can name them without a lookup.
 */
const [arrival, leaving, allGone, someoneThere] = ['01', '02', '03', '04'].map(
  (digits) => `geofence:assignment:${digits.padStart(16, '0')}`,
);

/**
 * Each row gives a uid and the behaviour that its assignment waits for; the place and the two
 * phones are the same for all. `leaving` and `allGone` differ in nothing but the uid. They are
 * still two records, because `scenarioComponentUID` has room for one task, and `all-gone` and
 * `window-check` each need their own. It starts as null, and `Scenarios.store` hands the tasks to
 * `tie` later. Without its row, a scenario that names the uid would be INVALID.
 */
export const assignments: Assignment[] = [
  [arrival, 'SOMEBODY_ENTERED_FENCE'],
  [leaving, 'NOBODY_IN_FENCE'],
  [allGone, 'NOBODY_IN_FENCE'],
  [someoneThere, 'SOMEBODY_ENTERED_FENCE'],
].map(([uid, geofenceStateBehaviour]) => ({
  uid,
  geofenceUID: geofences.home.uid,
  deviceUUIDs: [mia.uuid, ben.uuid],
  geofenceStateBehaviour,
  scenarioComponentUID: null,
}));

/**
 * Builds the sketch of a push message. With the text alone, as in `message('Bitte sofort
 * nachsehen!')`, it has step 0, goes to both default phones and has an empty link. The parameters
 * are positional, so a call that picks other receivers has to give the step too, even when it is
 * 0, as `night-lights` and `laundry` do. The link keys that `secure-night` uses are all names that
 * `keepTask` accepts as properties.
 */
function message(text: string, step = 0, to: { uuid: string }[] = [mia, ben], link = {}): Sketch {
  // Receivers are named by `uuid`, so `[grandma]` becomes a list with one uuid. An empty list
  // would stay empty; the default applies only when the argument is left out.
  const settings = { recipients: to.map(({ uuid }) => uuid), message: text };
  // There is no `items` here, because a message is about no device. Step and link stay outside
  // `settings`, which holds just what belongs to the category.
  return { category: 'PUSH_MESSAGE', step, settings, link };
}

/** The scenarios of a new home. Together they have every kind of task. Many use the floor lamp. */
export const scenarios: ScenarioSketch[] = [
  {
    uid: 'good-morning',
    label: 'Guten Morgen',
    look: ['GOOD_MORNING', 'scenario-good-morning', 'room-goldenrod'],
    triggers: [{ category: 'TIME', settings: { days: weekdays, at: '06:30' } }],
    actions: [
      {
        category: 'SHUTTER',
        step: 1,
        items: ['terrace-shutter:shutter'],
        settings: { value: 100 },
      },
      {
        category: 'TEMPERATURE_SETPOINT',
        step: 1,
        items: ['living-radiator:temperature-setpoint'],
        settings: { value: 21 },
      },
      {
        category: 'SWITCH',
        step: 1,
        items: ['coffee-maker:switch'],
        settings: { value: true },
        back: { value: 45, unit: 'MINUTES' },
      },
    ],
  },
  {
    uid: 'good-night',
    label: 'Gute Nacht',
    look: ['GOOD_NIGHT', 'scenario-good-night', 'room-slateblue'],
    triggers: [
      { category: 'MANUAL' },
      { category: 'KEY', items: ['hall-keypad:key'], settings: shortPress },
    ],
    actions: [
      {
        category: 'SWITCH',
        step: 1,
        items: ['floor-lamp:switch', 'dining-light:switch', 'bathroom-switch:switch'],
        settings: { value: false },
      },
      {
        category: 'TEMPERATURE_SETPOINT',
        step: 1,
        items: ['living-radiator:temperature-setpoint', 'emmas-radiator:temperature-setpoint'],
        settings: { value: 17 },
      },
      { category: 'SHUTTER', step: 1, items: ['terrace-shutter:shutter'], settings: { value: 0 } },
    ],
  },
  {
    uid: 'welcome',
    label: 'Willkommen zu Hause',
    look: ['WELCOME_HOME', 'scenario-welcome-home', 'room-fuchsia'],
    triggers: [
      { category: 'GEOLOCATION', settings: { geofenceAssignmentUID: arrival } },
      { category: 'CONTACT', step: 3, items: ['front-door:contact'], settings: { value: true } },
    ],
    actions: [
      {
        category: 'SWITCH',
        step: 1,
        items: ['floor-lamp:switch'],
        settings: { value: true },
        back: { value: 30, unit: 'MINUTES' },
      },
      message('Schön, dass du da bist!', 2),
    ],
  },
  {
    uid: 'all-gone',
    label: 'Alle weg',
    look: ['AWAY_FROM_HOME', 'scenario-away-from-home', 'room-seagreen'],
    triggers: [
      { category: 'NOBODY_HOME', settings: { geofenceAssignmentUID: leaving } },
      { category: 'KEY', step: 3, items: ['remote-control:key-2'], settings: shortPress },
    ],
    actions: [
      {
        category: 'SWITCH',
        step: 1,
        items: ['floor-lamp:switch', 'coffee-maker:switch'],
        settings: { value: false },
      },
      {
        category: 'SCENARIO_ACTIVATION',
        step: 3,
        settings: { value: true, scenario: 'scenario:presence' },
      },
    ],
  },
  {
    uid: 'presence',
    label: 'So tun, als wären wir da',
    look: ['SIMULATE_PRESENCE', 'scenario-simulate-presence', 'room-greeny'],
    inactive: true,
    triggers: [
      { category: 'TIME', settings: { days: everyDay, at: '08:00' } },
      { category: 'TIME', settings: { days: everyDay, at: '19:30' } },
    ],
    actions: [
      {
        category: 'SWITCH',
        step: 1,
        items: ['floor-lamp:switch'],
        settings: { value: true },
        back: { value: 2, unit: 'HOURS' },
        delay: { value: 10, unit: 'MINUTES' },
      },
    ],
  },
  {
    uid: 'night-lights',
    label: 'Noch wach?',
    look: ['CUSTOM', 'scenario-custom', 'room-green'],
    triggers: [
      {
        category: 'SWITCH',
        items: ['floor-lamp:switch', 'dining-light:switch', 'night-light:switch'],
        settings: { value: true },
        conditions: [
          { category: 'TIME_SPAN', settings: { days: everyDay, from: '00:00', to: '05:00' } },
        ],
      },
    ],
    actions: [
      { category: 'DIMMER', items: ['dining-light:dimmer'], settings: { value: 20 } },
      message('Da brennt noch Licht.', 0, [mia]),
    ],
  },
  {
    uid: 'secure-night',
    label: 'Alarm in der Nacht',
    look: ['SECURE_NIGHT', 'scenario-secure-night', 'room-slategray'],
    triggers: [
      { category: 'MOTION', items: ['hall-motion:motion'], settings: { value: true } },
      {
        category: 'CONTACT',
        items: ['terrace-door:contact', 'front-door:contact'],
        settings: { value: true },
      },
    ].map((trigger) => ({
      ...trigger,
      conditions: [
        {
          category: 'TIME_SPAN',
          step: 1,
          settings: { days: everyDay, from: '00:00', to: '05:00' },
        },
      ],
    })),
    actions: [
      {
        category: 'ALARM',
        step: 2,
        items: ['hall-siren:alarm'],
        settings: { value: true, tone: 1 },
        back: { value: 3, unit: 'MINUTES' },
      },
      {
        category: 'IMAGE',
        step: 2,
        items: ['driveway-camera:image'],
        settings: { imageCount: 5, interval: 2 },
      },
      message('Im Haus bewegt sich etwas.', 3, [mia, ben], {
        tabPageName: 'Thing',
        subPage: 'qzm:driveway-camera',
        specificTarget: 'IMAGE_GALLERY',
        specificTargetLabel: 'Bildergalerie',
      }),
    ],
  },
  {
    uid: 'window-check',
    label: 'Fenster offen?',
    look: ['CHECK_WINDOW', 'scenario-check-window', 'room-blueish'],
    triggers: [
      {
        category: 'NOBODY_HOME',
        settings: { geofenceAssignmentUID: allGone },
        conditions: [
          {
            category: 'CONTACT',
            step: 1,
            items: ['bedroom-window:contact'],
            settings: { value: true },
          },
        ],
      },
    ],
    actions: [message('Das Schlafzimmerfenster ist noch offen.', 2)],
  },
  {
    uid: 'evening-light',
    label: 'Abendlicht',
    look: ['CUSTOM', 'scenario-good-evening', 'room-orange'],
    triggers: [
      {
        category: 'ASTRO_TIME',
        settings: { days: everyDay, astroTime: 'SUNSET' },
        conditions: [
          { category: 'GEOLOCATION', settings: { geofenceAssignmentUID: someoneThere } },
        ],
      },
    ],
    actions: [{ category: 'SWITCH', items: ['dining-light:switch'], settings: { value: true } }],
  },
  {
    uid: 'fire',
    label: 'Rauch oder Wasser',
    look: ['CUSTOM', 'scenario-panic', 'room-red'],
    triggers: [
      {
        category: 'SMOKE',
        items: ['kitchen-smoke:smoke', 'hall-smoke:smoke'],
        settings: { value: true },
      },
      { category: 'WATER', items: ['cellar-water:water'], settings: { value: true } },
    ],
    actions: [
      { category: 'SWITCH', items: ['floor-lamp:switch'], settings: { value: true } },
      { category: 'SHUTTER', items: ['terrace-shutter:shutter'], settings: { value: 100 } },
      message('Bitte sofort nachsehen!'),
    ],
  },
  {
    uid: 'laundry',
    label: 'Wäsche im Blick',
    look: ['CUSTOM', 'scenario-custom', 'room-turqoise'],
    triggers: [
      {
        category: 'ENERGY_CURRENT',
        items: ['washing-machine:energy-current'],
        settings: { operator: 'LT', value: '5' },
        conditions: [
          { category: 'SWITCH', items: ['washing-machine:switch'], settings: { value: true } },
        ],
      },
      {
        category: 'ENERGY_TOTAL',
        items: ['washing-machine:energy-total'],
        settings: { operator: 'GT', value: 250 },
      },
    ],
    actions: [message('Bitte sieh nach der Waschmaschine.', 0, [ben])],
  },
  {
    uid: 'bathroom-air',
    label: 'Bad lüften',
    look: ['CUSTOM', 'scenario-custom', 'room-blueish'],
    triggers: [
      {
        category: 'HUMIDITY',
        items: ['bathroom-climate:humidity'],
        settings: { operator: 'GT', value: 65 },
        conditions: [
          {
            category: 'TEMPERATURE',
            items: ['bathroom-climate:temperature'],
            settings: { operator: 'GT', value: 18 },
          },
        ],
      },
      { category: 'MILDEW', items: ['bathroom-climate:mildew'], settings: { value: true } },
    ],
    actions: [
      {
        category: 'SWITCH',
        items: ['bathroom-switch:switch-2'],
        settings: { value: true },
        back: { value: 20, unit: 'MINUTES' },
      },
    ],
  },
  {
    uid: 'sun-protection',
    label: 'Sonnenschutz',
    look: ['CUSTOM', 'scenario-custom', 'room-orange'],
    triggers: [
      {
        category: 'TEMPERATURE',
        items: ['living-radiator:temperature'],
        settings: { operator: 'GT', value: 25 },
        conditions: [
          { category: 'ASTRO_TIME_SPAN', settings: { days: everyDay, astroTimeSpan: 'DAY' } },
          {
            category: 'SHUTTER',
            items: ['terrace-shutter:shutter'],
            settings: { operator: 'GT', value: 50 },
          },
        ],
      },
    ],
    actions: [{ category: 'SHUTTER', items: ['terrace-shutter:shutter'], settings: { value: 30 } }],
  },
  {
    uid: 'everything-fine',
    label: 'Ist alles in Ordnung?',
    look: ['EVERYTHING_FINE', 'scenario-everything-fine', 'room-purple'],
    triggers: [
      {
        category: 'INACTIVITY',
        settings: {
          days: everyDay,
          from: '08:00',
          to: '12:00',
          items: ['qzm:hall-motion:motion', 'qzm:front-door:contact'],
        },
      },
    ],
    actions: [message('Heute hat sich bei uns noch nichts bewegt.', 1, [grandma])],
  },
  {
    uid: 'carport',
    label: 'Licht im Carport',
    look: ['CUSTOM', 'scenario-custom', 'room-slategray'],
    // The detector is gone, so this scenario is defective.
    triggers: [{ category: 'MOTION', items: ['carport-motion:motion'], settings: { value: true } }],
    actions: [{ category: 'SWITCH', items: ['floor-lamp:switch'], settings: { value: true } }],
  },
  {
    uid: 'panic',
    label: 'Panik',
    look: ['PANIC', 'scenario-panic', 'room-red'],
    triggers: [
      { category: 'MANUAL' },
      { category: 'KEY', items: ['remote-control:key'], settings: shortPress },
    ],
    actions: [
      {
        category: 'SWITCH',
        step: 1,
        items: ['floor-lamp:switch', 'dining-light:switch', 'night-light:switch'],
        settings: { value: true },
      },
      {
        category: 'ALARM',
        step: 1,
        items: ['hall-siren:alarm'],
        settings: { value: true, tone: 0 },
      },
    ],
  },
];
