import { getItemLook, ItemCategory } from '@hb/things/data';

/** The icons of the types of tasks. One that concerns an item has the icon of the item. */
export const TaskTypeIcons: Readonly<Record<string, string>> = {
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
  ...Object.fromEntries(
    Object.values(ItemCategory).map((category) => [category, getItemLook(category).iconId]),
  ),
};
