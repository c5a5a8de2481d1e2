/*
 * Shows a list of item tiles in many states: plain sensor readings, percentages, a power value, a
 * missing value, and tiles that start out open. Sample things are added first, and their item uids
 * are what the tiles receive; an optional label replaces the category text. The uid is also the
 * track key of the loop.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ThingItemTileComponent } from '@hb/things';
import { addSampleThing } from '../sample-things';

@Component({
  selector: 'hb-item-tiles-page',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ThingItemTileComponent],
  template: `
    @for (tile of tiles; track tile.uid) {
      <hb-thing-item-tile
        [tileItemUids]="[tile.uid]"
        [customCategoryLabel]="tile.label"
        [expandable]="true"
        [expanded]="{ isOpen: tile.isOpen }"
      />
    }
  `,
})
export class ItemTilesPage {
  private readonly climate = Object.keys(addSampleThing('bathroom-climate').items);
  private readonly weather = Object.keys(addSampleThing('weather-station').items);

  /**
   * Field initialisers run in order, so climate and weather must stay above this list. The numbers
   * are positions among the items of a sample thing.
   */
  protected readonly tiles = [
    tile(this.climate[0]),
    tile(this.climate[1]),
    tile(this.climate[3]),
    tile(this.weather[0], 'Temperatur (veraltet)'),
    tile(this.weather[3]),
    tile(this.weather[4]),
    ...[96, 75, 45, 9].map((charge) => tile(withValue('front-door', 1, decimal(charge)))),
    tile(withValue('floor-lamp', 1, decimal(1412.25))),
    tile(withValue('floor-lamp', 1, null), 'Leistung (noch kein Wert)'),
    tile(withValue('kitchen-smoke', 0, false)),
    tile(withValue('kitchen-smoke', 0, true)),
    tile(withValue('kitchen-smoke', 0, true), 'Rauch (geöffnet)', true),
    tile(withValue('floor-lamp', 0, true), 'Schalter (geöffnet)', true),
    tile(withValue('dining-light', 1, decimal(60)), 'Dimmer (geöffnet)', true),
    tile(withValue('terrace-shutter', 0, decimal(40)), 'Rollladen (geöffnet)', true),
    tile(withValue('hall-keypad', 0, { pushed: false }), 'Tasten (geöffnet)', true),
    tile(this.climate[4], 'Ein sehr langer Name, der auf einem Telefon nicht in eine Zeile passt'),
  ];
}

function tile(uid: string, label: string | null = null, isOpen = false) {
  return { uid, label, isOpen };
}

/** The uid of an item that got the value. */
function withValue(device: string, index: number, value: unknown): string {
  // Writing at the index leaves the places before it empty: index 1 with 60 gives a list of length
  // 2 whose first place is unset. The same index then picks the uid, so values and items have to
  // be in the same order.
  const values: unknown[] = [];
  values[index] = value;
  return Object.keys(addSampleThing(device, {}, values).items)[index];
}

/**
 * The unit follows from the size alone: 96 becomes PERCENT, 1412.25 becomes WATT, and exactly 100
 * is still PERCENT.
 */
function decimal(decimalNumber: number): unknown {
  return { decimalNumber, unit: decimalNumber > 100 ? 'WATT' : 'PERCENT' };
}
