import { getItemLook, ItemCategory } from '@hb/things/data';

/** For the types of tasks that concern no device. */
export const TriggerTypeIcons: Readonly<Record<string, string>> = {
  MANUAL: 'click',
  TIME: 'clock',
  TIME_SPAN: 'clock',
  INACTIVITY: 'inactivity',
  ASTRO_TIME: 'day',
  GEOLOCATION: 'location-pin',
  NOBODY_HOME: 'nobody-home',
  SCENARIO_ACTIVATION: 'no-play',
  PUSH_MESSAGE: 'scenario-message',
  ASTRO_TIME_SPAN: 'day',
};

/** For all types of tasks: those of items look like the items. */
export const TaskTypeIcons: Readonly<Record<string, string>> = {
  ...TriggerTypeIcons,
  ...Object.fromEntries(
    Object.values(ItemCategory).map((category) => [category, getItemLook(category).iconId]),
  ),
};
