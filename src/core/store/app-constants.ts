/** The tabs, in the order of their positions. */
export enum TabPage {
  Thing = 'Thing',
  Place = 'Place',
  Scenario = 'Scenario',
  Menu = 'Menu',
}

/** Settings that the backend keeps per home, so that they look the same on every phone. */
export enum RemoteNamespace {
  THINGS = 'things-meta',
  PLACES = 'places-meta',
  THING_COIN_ORDER = 'thing-dashboard-coin-order',
  SCENARIO_ORDER = 'scenario-dashboard-order',
  PLACE_ORDER = 'place-dashboard-order',
}

export interface GatewayLocation {
  readonly lat: number;
  readonly lng: number;
  readonly timeZone: string;
}

/** Where the location map opens, and the gateway's location when its setup is skipped. */
export const defaultGatewayLocation: GatewayLocation = {
  lat: 51.1634,
  lng: 10.4477,
  timeZone: 'Europe/Berlin',
};
