/*
 * Describes one scenario as plain data: seven triggers, five conditions on the first of them, one
 * group of two actions, and a change. Each entry has two sides that must agree: `row` and `moves`
 * name what is tapped or entered in the German interface, `category`, `items` and `configuration`
 * what the scenario should then hold. So `{ Temperatur: 21 }` belongs to `operator: 'LT', value:
 * 21`. Falling below a limit needs no move, whereas `GT` goes with 'darüber liegt' or
 * 'überschreitet'. With no number entered, as for the garden's 22, the configuration still states
 * one. Power limits are strings, such as '150'.
 */
import { geofences, recipients } from '../../simulator/users/people';
import { days, type Template } from './template-table';

/**
 * The presence condition needs Ben's phone by its uuid and the office by its uid. Both come from
 * the simulator's own people, so a changed id carries over by itself, while the labels 'Bens
 * Handy' and 'Büro' in the moves are typed out and have to be kept up by hand. That condition has
 * no `items`: its `configuration` names the phone and the fence instead, and 'weg ist' goes with
 * `SOMEBODY_LEFT_FENCE`. The sun trigger and the scenario action have no `items` either.
 */
const { ben } = recipients;

/** All tasks that no other template prepares. Here a row adds one. */
export const freeScenario: Template = {
  name: 'Eigenes Szenario',
  triggers: [
    {
      row: 'Auslöser wählen',
      moves: ['Temperatur', 'Thermostat Schlafzimmer', 'Weiter', { Temperatur: 21 }],
      category: 'TEMPERATURE',
      items: ['bedroom-thermostat:temperature'],
      configuration: { operator: 'LT', value: 21 },
      conditions: [
        {
          row: 'Bedingung hinzufügen',
          moves: ['Schalter', 'Stehlampe', 'Weiter', 'Schalter'],
          category: 'SWITCH',
          items: ['floor-lamp:switch'],
          configuration: { value: false },
        },
        {
          row: 'Weitere Bedingung',
          moves: ['Leistung', 'Waschmaschine', 'Weiter', 'darüber liegt', { Leistung: 150 }],
          category: 'ENERGY_CURRENT',
          items: ['washing-machine:energy-current'],
          configuration: { operator: 'GT', value: '150' },
        },
        {
          row: 'Weitere Bedingung',
          moves: ['Luftfeuchte', 'Luftfeuchte Bad', 'Weiter', { Luftfeuchte: 48 }],
          category: 'HUMIDITY',
          items: ['bathroom-climate:humidity'],
          configuration: { operator: 'LT', value: 48 },
        },
        {
          row: 'Weitere Bedingung',
          moves: ['Temperatur', 'Wetterstation Garten', 'Weiter', 'darüber liegt'],
          category: 'TEMPERATURE',
          items: ['weather-station:temperature'],
          configuration: { operator: 'GT', value: 22 },
        },
        {
          row: 'Weitere Bedingung',
          moves: ['Jemand ist da oder weg', 'Bens Handy', 'Weiter', 'weg ist', 'Standort', 'Büro'],
          category: 'GEOLOCATION',
          configuration: {
            deviceUUIDs: [ben.uuid],
            geofenceUID: geofences.office.uid,
            geofenceStateBehaviour: 'SOMEBODY_LEFT_FENCE',
          },
        },
      ],
    },
    {
      row: 'Weiterer Auslöser',
      moves: ['Rauch', 'Rauchmelder Küche', 'Rauchmelder Flur', 'Weiter'],
      category: 'SMOKE',
      items: ['kitchen-smoke:smoke', 'hall-smoke:smoke'],
      configuration: { value: true },
    },
    {
      row: 'Weiterer Auslöser',
      moves: ['Wasser', 'Wassermelder Spüle', 'Weiter'],
      category: 'WATER',
      items: ['sink-water:water'],
      configuration: { value: true },
    },
    {
      row: 'Weiterer Auslöser',
      moves: ['Luftfeuchte', 'Luftfeuchte Bad', 'Weiter', 'überschreitet'],
      category: 'HUMIDITY',
      items: ['bathroom-climate:humidity'],
      configuration: { operator: 'GT', value: 50 },
    },
    {
      row: 'Weiterer Auslöser',
      moves: ['Schimmelgefahr', 'Luftfeuchte Bad', 'Weiter'],
      category: 'MILDEW',
      items: ['bathroom-climate:mildew'],
      configuration: { value: true },
    },
    {
      row: 'Weiterer Auslöser',
      moves: ['Leistung', 'Waschmaschine', 'Weiter', { Leistung: 5 }],
      category: 'ENERGY_CURRENT',
      items: ['washing-machine:energy-current'],
      configuration: { operator: 'LT', value: '5' },
    },
    {
      row: 'Weiterer Auslöser',
      moves: ['Sonne', 'untergeht'],
      category: 'ASTRO_TIME',
      configuration: { days, astroTime: 'SUNSET' },
    },
  ],
  actions: [
    [
      {
        row: 'Aktion wählen',
        moves: ['Dimmer', 'Licht am Esstisch', 'Weiter', { Dimmer: 35 }],
        category: 'DIMMER',
        items: ['dining-light:dimmer'],
        configuration: { value: 35 },
      },
      {
        row: 'Noch etwas tun',
        moves: ['Szenario an oder aus', 'ausschalten', 'Szenario', 'Abendlicht'],
        category: 'SCENARIO_ACTIVATION',
        configuration: { value: false, scenario: 'scenario:evening-light' },
      },
    ],
  ],
  change: {
    row: 'Sonne',
    moves: ['Sonne', 'aufgeht'],
    category: 'ASTRO_TIME',
    configuration: { astroTime: 'SUNRISE' },
  },
};
