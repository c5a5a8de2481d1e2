export interface PlaceColor {
  /** A translation key. */
  readonly name: string;
  /** The stem to which screens append "-background", "-border" or "-text". */
  readonly cssClass: string;
}

/** The colours a room can have, in display order. */
export const PlaceColors: readonly PlaceColor[] = [
  { name: 'CUSTOM_COLORS.COLOR_RED', cssClass: 'room-red' },
  { name: 'CUSTOM_COLORS.COLOR_FUCHSIA', cssClass: 'room-fuchsia' },
  { name: 'CUSTOM_COLORS.COLOR_PURPLE', cssClass: 'room-purple' },
  { name: 'CUSTOM_COLORS.COLOR_VIOLETT', cssClass: 'room-violett' },
  { name: 'CUSTOM_COLORS.COLOR_SLATEBLUE', cssClass: 'room-slateblue' },
  { name: 'CUSTOM_COLORS.COLOR_BLUE', cssClass: 'room-blue' },
  { name: 'CUSTOM_COLORS.COLOR_BLUEISH', cssClass: 'room-blueish' },
  { name: 'CUSTOM_COLORS.COLOR_TURQOISE', cssClass: 'room-turqoise' },
  { name: 'CUSTOM_COLORS.COLOR_SEAGREEN', cssClass: 'room-seagreen' },
  { name: 'CUSTOM_COLORS.COLOR_GREEN', cssClass: 'room-green' },
  { name: 'CUSTOM_COLORS.COLOR_GREENY', cssClass: 'room-greeny' },
  { name: 'CUSTOM_COLORS.COLOR_PALEGREEN', cssClass: 'room-palegreen' },
  { name: 'CUSTOM_COLORS.COLOR_YELLOW', cssClass: 'room-yellow' },
  { name: 'CUSTOM_COLORS.COLOR_GOLDENROD', cssClass: 'room-goldenrod' },
  { name: 'CUSTOM_COLORS.COLOR_ORANGE', cssClass: 'room-orange' },
  { name: 'CUSTOM_COLORS.COLOR_ORANGERED', cssClass: 'room-orangered' },
  { name: 'CUSTOM_COLORS.COLOR_SADDLEBROWN', cssClass: 'room-saddlebrown' },
  { name: 'CUSTOM_COLORS.COLOR_DARKGRAY', cssClass: 'room-darkgray' },
  { name: 'CUSTOM_COLORS.COLOR_SLATEGRAY', cssClass: 'room-slategray' },
];

/** A new room's colour. */
export const placeCreationDefaultColor: PlaceColor = {
  name: 'CUSTOM_COLORS.COLOR_BLUE',
  cssClass: 'room-blue',
};

/** A room's colour until its own is known, and that of a scenario without one. */
export const defaultRoomColor: PlaceColor = {
  name: 'CUSTOM_COLORS.COLOR_DARKGRAY',
  cssClass: 'room-darkgray',
};

/** For things whose room has no colour, and for things without a room. */
export const fallbackRoomColorClass = 'room-lightgray';

/** The illustrations offered as a room's picture, in display order. */
export const placeIllustrationIds: readonly string[] = [
  'living-room',
  'basement',
  'bathroom',
  'bedroom',
  'childs-room',
  'device-overview',
  'device-overview-alternative',
  'garden',
  'guestroom',
  'hall',
  'house',
  'house-entrance',
  'kitchen',
  'room-overview',
  'stairway',
  'store-room',
  'workroom',
];

/** Stands for the room of things that belong to none. It never reaches the gateway or the store. */
export const DEFAULT_PLACE = {
  uid: 'default-place',
  /** A translation key. */
  label: 'PLACE.DEFAULT_PLACE',
  things: [] as readonly string[],
} as const;
