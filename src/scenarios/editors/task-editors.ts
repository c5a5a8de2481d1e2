/**
 * What there is to set in a task of one type. Texts are the last parts of translation keys, which begin
 * with `texts`: each editor has a `DESCRIPTION` and a `BUTTON_LABEL`.
 */
export interface TaskEditor {
  /**
   * Only the beginning of the keys. Two editors may share it, as those for shutters do.
   */
  readonly texts: string;
  readonly description?: string;
  /** A whole translation key. */
  readonly subTitle?: string;
  /** The configuration of a new task. These are the fields that the editor sets. */
  readonly fields: Readonly<Record<string, unknown>>;
  /**
   * `isComplete` asks for a value here, so the field may begin as undefined, and the user then has
   * to choose.
   */
  readonly boxes?: Options;
  /**
   * Not checked by `isComplete`. A field that is set this way needs a usable value in `fields`,
   * such as "LT" for `operator`.
   */
  readonly radioButtons?: Options;
  /**
   * Only the two texts. There is no name of a field here: the editors with a switch all have a
   * boolean `value`.
   */
  readonly switch?: { readonly on: string; readonly off: string };
  /**
   * Each of these fields has to have a value before the task can be saved. Numbers have one from
   * the start, places and scenarios do not.
   */
  readonly picks?: readonly PickRow[];
  /** The fields are those of an assignment, and the task names that. */
  readonly isPresence?: boolean;
  /** What kind of value `value` is, which decides on its control. */
  readonly level?: LevelKind;
  /**
   * The order counts: `isWindowWrong` takes the first as the beginning and the second as the end.
   * All of them have to be set and differ from each other, so 00:00 to 00:00 cannot be saved. With
   * a single time, there is no window to check.
   */
  readonly times?: readonly TimeField[];
  /** The user also chooses the days. */
  readonly hasDays?: boolean;
  /** The device can go back after some time to what it did before: in this unit, for new tasks. */
  readonly backAfter?: 'MINUTES' | 'HOURS';
}

/** Two values of a field, of which one is chosen. */
export interface Options {
  /**
   * Has to be a key of `fields` as well, because `readFields` returns nothing else.
   */
  readonly field: string;
  readonly options: readonly Option[];
}

export interface Option {
  /**
   * What is saved in the field as it is: a boolean for a contact, a string for an operator.
   */
  readonly value: unknown;
  readonly text: string;
  readonly iconId?: string;
}

/** A row that opens a page with the values to choose from. */
export interface PickRow {
  /**
   * PLACE and SCENARIO refer to things that can be deleted meanwhile, so the editor component
   * checks that the choice is still on offer. For TONE, it fills in the first option in new tasks.
   */
  readonly kind: 'NUMBER' | 'PLACE' | 'SCENARIO' | 'TONE';
  /**
   * Like the field of `Options`, it has to be a key of `fields`.
   */
  readonly field: string;
  readonly label: string;
  /** The text while nothing is chosen. */
  readonly placeholder?: string;
  /** The text of a number. That for more than one has `_PLURAL` at its end. */
  readonly numberText?: string;
  readonly iconId: string;
}

/**
 * Two of them are special. ENERGY_CURRENT has strings as values and cannot be saved in a new task
 * before something is set. The range of SHUTTER depends on the chosen devices, while the others
 * have a fixed one.
 */
export type LevelKind = 'TEMPERATURE' | 'HUMIDITY' | 'ENERGY_CURRENT' | 'SHUTTER' | 'DIMMER';

interface TimeField {
  /**
   * Its value is a text such as "07:00". Times are compared as texts, which gives the right order
   * only with two digits for the hour.
   */
  readonly field: string;
  readonly label: string;
}

/**
 * All days, for the editors that save days without asking for them. Where the user chooses, the
 * list begins empty and needs at least one.
 */
const days = [1, 2, 3, 4, 5, 6, 7];
/**
 * Stays empty here. The key alone tells `save` to put in the devices that were chosen before.
 */
const items = {};
/**
 * The fields of tasks that begin as on. Where an editor offers neither switch nor boxes, as for
 * smoke, a new task is always saved with true.
 */
const isOn = { value: true, items };

/**
 * Used with `isOn`, so "open" is chosen at first.
 */
const openOrClosed: Options = {
  field: 'value',
  options: [
    { value: true, text: 'TEXT_OPEN', iconId: 'thing_contact-detector-active' },
    { value: false, text: 'TEXT_CLOSED', iconId: 'thing_contact-detector-inactive' },
  ],
};
const onOrOff = { on: 'TEXT_ON', off: 'TEXT_OFF' };
/**
 * A stored operator may be neither of these two, such as "EQ". It then stays in the task until the
 * user picks one.
 */
const compareBy = (below: string, above: string): Options => ({
  field: 'operator',
  options: [
    { value: 'LT', text: below },
    { value: 'GT', text: above },
  ],
});
/**
 * Compares a measured value with a limit and begins with "LT". Without a `value`, the field is
 * still listed but undefined, and `fitValue` finds a start within the range: 128 for a shutter
 * from 0 to 255.
 */
const compare = (level: LevelKind, value?: unknown) => ({
  fields: { operator: 'LT', value, items },
  radioButtons: compareBy('MIN', 'MAX'),
  level,
});
/**
 * One object for both triggers and conditions, so the condition also uses the texts of the
 * trigger. `radioButtons` has to come after the spread, which brings others.
 */
const compareShutter: TaskEditor = {
  ...compare('SHUTTER'),
  texts: 'SCENARIO_TRIGGER_SHUTTER_CONTROL',
  description: 'HEADLINE',
  radioButtons: compareBy('LESS_THAN', 'MORE_THAN'),
};
/**
 * Both times begin as 00:00 in the editors that use this, so a new task asks for at least one
 * change. A window may not be set to go over midnight: 22:00 to 05:00 is refused, unless it was
 * stored like that.
 */
const timeWindow: Pick<TaskEditor, 'hasDays' | 'times'> = {
  hasDays: true,
  times: [
    { field: 'from', label: 'FROM_LABEL' },
    { field: 'to', label: 'TO_LABEL' },
  ],
};

/**
 * Shared by all presence editors. The place has no usual value, so the user has to choose one.
 */
const place: PickRow = {
  kind: 'PLACE',
  field: 'geofenceUID',
  label: 'GEOFENCE_SELECT',
  placeholder: 'DEFAULT_LABEL',
  iconId: 'location-pin',
};
/**
 * The behaviour is fixed and has no control, but it has to be among the fields to get into the
 * assignment.
 */
const nobodyHome: Omit<TaskEditor, 'texts'> = {
  fields: { geofenceUID: undefined, geofenceStateBehaviour: 'NOBODY_IN_FENCE' },
  picks: [place],
  isPresence: true,
};
/**
 * Both fields are listed although they are undefined, since `readFields` would otherwise drop what
 * the user sets. Saving needs both: the direction through the boxes and the place through the row.
 */
const geolocation: Omit<TaskEditor, 'texts'> = {
  fields: { geofenceUID: undefined, geofenceStateBehaviour: undefined },
  boxes: {
    field: 'geofenceStateBehaviour',
    options: [
      { value: 'SOMEBODY_ENTERED_FENCE', text: 'INSIDE', iconId: 'direction-in' },
      { value: 'SOMEBODY_LEFT_FENCE', text: 'OUTSIDE', iconId: 'direction-out' },
    ],
  },
  picks: [place],
  isPresence: true,
};

/**
 * The keys are the types of the tasks. A new TIME task may be saved with 00:00, but one that was
 * stored without a time shows an empty one and asks for it. `hasItemsList` in INACTIVITY has no
 * control: it goes into new tasks, while an edited one keeps just what it had.
 */
const triggerEditors: Readonly<Record<string, TaskEditor>> = {
  MANUAL: {
    texts: 'SCENARIO_TRIGGER_MANUAL_CONTROL',
    subTitle: 'SCENARIO_TRIGGER.SUBTITLE',
    fields: {},
  },
  SWITCH: { texts: 'SCENARIO_TRIGGER_SWITCH_CONTROL', fields: isOn, switch: onOrOff },
  MOTION: { texts: 'SCENARIO_TRIGGER_MOTION_CONTROL', fields: isOn },
  WATER: { texts: 'SCENARIO_TRIGGER_WATER_CONTROL', fields: isOn },
  SMOKE: { texts: 'SCENARIO_TRIGGER_SMOKE_CONTROL', fields: isOn },
  MILDEW: { texts: 'SCENARIO_TRIGGER_MILDEW_CONTROL', fields: isOn },
  CONTACT: { texts: 'SCENARIO_TRIGGER_CONTACT_CONTROL', fields: isOn, boxes: openOrClosed },
  TEMPERATURE: { texts: 'SCENARIO_TRIGGER_TEMPERATURE_CONTROL', ...compare('TEMPERATURE', 22) },
  HUMIDITY: { texts: 'SCENARIO_TRIGGER_HUMIDITY_CONTROL', ...compare('HUMIDITY', 50) },
  ENERGY_CURRENT: {
    texts: 'SCENARIO_TRIGGER_ENERGY_CURRENT_CONTROL',
    ...compare('ENERGY_CURRENT', '0'),
  },
  SHUTTER: compareShutter,
  TIME: {
    texts: 'SCENARIO_TRIGGER_TIME',
    subTitle: 'SCENARIO_TRIGGER.SUBTITLE',
    fields: { days: [], at: '00:00' },
    hasDays: true,
    times: [{ field: 'at', label: 'INPUT_LABEL' }],
  },
  INACTIVITY: {
    texts: 'SCENARIO_TRIGGER_INACTIVITY',
    subTitle: 'SCENARIO_TRIGGER.SUBTITLE',
    fields: { days: [], from: '00:00', to: '00:00', items, hasItemsList: true },
    ...timeWindow,
  },
  ASTRO_TIME: {
    texts: 'SCENARIO_TRIGGER_ASTRO_TIME_CONTROL',
    fields: { days, astroTime: 'SUNRISE' },
    boxes: {
      field: 'astroTime',
      options: [
        { value: 'SUNRISE', text: 'SUNRISE', iconId: 'sunrise' },
        { value: 'SUNSET', text: 'SUNSET', iconId: 'sunset' },
      ],
    },
  },
  NOBODY_HOME: { texts: 'SCENARIO_TRIGGER_NOBODY_HOME_CONTROL', ...nobodyHome },
  GEOLOCATION: { texts: 'SCENARIO_TRIGGER_GEOFENCE', ...geolocation },
};

/**
 * Mostly the same settings as for triggers, with texts of their own. TIME_SPAN begins without days
 * and needs at least one, whereas ASTRO_TIME_SPAN takes all seven and asks only for day or night.
 */
const conditionEditors: Readonly<Record<string, TaskEditor>> = {
  SWITCH: { texts: 'SCENARIO_CONDITION_SWITCH_CONTROL', fields: isOn, switch: onOrOff },
  WATER: { texts: 'SCENARIO_CONDITION_WATER_CONTROL', fields: isOn },
  SMOKE: { texts: 'SCENARIO_CONDITION_SMOKE_CONTROL', fields: isOn },
  CONTACT: { texts: 'SCENARIO_CONDITION_CONTACT_CONTROL', fields: isOn, boxes: openOrClosed },
  TEMPERATURE: { texts: 'SCENARIO_CONDITION_TEMPERATURE_CONTROL', ...compare('TEMPERATURE', 22) },
  HUMIDITY: { texts: 'SCENARIO_CONDITION_HUMIDITY_CONTROL', ...compare('HUMIDITY', 50) },
  ENERGY_CURRENT: {
    texts: 'SCENARIO_CONDITION_ENERGY_CURRENT_CONTROL',
    ...compare('ENERGY_CURRENT', '0'),
  },
  SHUTTER: compareShutter,
  TIME_SPAN: {
    texts: 'SCENARIO_CONDITION_TIME_SPAN',
    subTitle: 'SCENARIO_CONDITION_TIME_SPAN.SUBTITLE',
    fields: { days: [], from: '00:00', to: '00:00' },
    ...timeWindow,
  },
  ASTRO_TIME_SPAN: {
    texts: 'SCENARIO_CONDITION_ASTRO_TIME_SPAN_CONTROL',
    fields: { days, astroTimeSpan: 'DAY' },
    boxes: {
      field: 'astroTimeSpan',
      options: [
        { value: 'DAY', text: 'DAY', iconId: 'day' },
        { value: 'NIGHT', text: 'NIGHT', iconId: 'night' },
      ],
    },
  },
  NOBODY_HOME: { texts: 'SCENARIO_CONDITION_NOBODY_HOME_CONTROL', ...nobodyHome },
  GEOLOCATION: { texts: 'SCENARIO_CONDITION_GEOFENCE', ...geolocation },
};

/**
 * Only actions name a `backAfter`, and without it `save` writes no duration. SHUTTER leaves its
 * value undefined, so that it is fitted to the range of the chosen devices. SCENARIO_ACTIVATION
 * has no `items`, as it acts on a scenario. The tone 0 of ALARM means that none is chosen yet, and
 * a new task gets the first one on offer.
 */
const actionEditors: Readonly<Record<string, TaskEditor>> = {
  SWITCH: {
    texts: 'SCENARIO_ACTION_SWITCH_CONTROL',
    fields: isOn,
    switch: onOrOff,
    backAfter: 'MINUTES',
  },
  TEMPERATURE_SETPOINT: {
    texts: 'SCENARIO_ACTION_TEMPERATURE_SETPOINT_CONTROL',
    fields: { value: 22, items },
    level: 'TEMPERATURE',
    backAfter: 'MINUTES',
  },
  DIMMER: {
    texts: 'SCENARIO_ACTION_DIMMER_CONTROL',
    fields: { value: 50, items },
    level: 'DIMMER',
    backAfter: 'MINUTES',
  },
  SHUTTER: {
    texts: 'SCENARIO_ACTION_SHUTTER_CONTROL',
    fields: { value: undefined, items },
    level: 'SHUTTER',
    backAfter: 'HOURS',
  },
  SCENARIO_ACTIVATION: {
    texts: 'SCENARIO_ACTION_SCENARIO_SELECT',
    fields: { value: true, scenario: undefined },
    radioButtons: {
      field: 'value',
      options: [
        { value: true, text: 'ENABLED' },
        { value: false, text: 'DISABLED' },
      ],
    },
    picks: [
      {
        kind: 'SCENARIO',
        field: 'scenario',
        label: 'SELECT',
        placeholder: 'DEFAULT_TEXT',
        iconId: 'scenario-custom',
      },
    ],
  },
  IMAGE: {
    texts: 'SCENARIO_ACTION_IMAGE_CONTROL',
    fields: { imageCount: 1, interval: 1, items },
    picks: [
      {
        kind: 'NUMBER',
        field: 'interval',
        label: 'TIME_SPAN',
        numberText: 'INPUT_TIME_LABEL',
        iconId: 'clock',
      },
      {
        kind: 'NUMBER',
        field: 'imageCount',
        label: 'COUNT_OF_IMAGES',
        numberText: 'INPUT_COUNT_LABEL',
        iconId: 'gallery',
      },
    ],
  },
  ALARM: {
    texts: 'SCENARIO_ACTION_ALARM_CONTROL',
    fields: { ...isOn, tone: 0 },
    switch: onOrOff,
    picks: [
      {
        kind: 'TONE',
        field: 'tone',
        label: 'SELECT_ALARMSOUND',
        placeholder: 'SELECT_PLACEHOLDER',
        iconId: 'alarm-tone',
      },
    ],
    backAfter: 'MINUTES',
  },
};

/** The editors, by kind and type of the task. */
export const taskEditors: Readonly<Record<string, Readonly<Record<string, TaskEditor>>>> = {
  SCENARIO_TRIGGER: triggerEditors,
  SCENARIO_CONDITION: conditionEditors,
  SCENARIO_ACTION: actionEditors,
};
