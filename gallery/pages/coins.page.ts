/*
 * Shows round coins with an icon, a picture or a number, in several sizes and colours, and one
 * inside a card. The lists in the class drive the loops of the template, so a new entry there adds
 * a coin without new markup.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { PlaceColors } from '@hb/places/data';
import {
  CoinCardComponent,
  CoinIconComponent,
  CoinImageComponent,
  type CoinSize,
  CoinTextComponent,
} from '@hb/things';
import { StateComponent } from '../state.component';
import { samplePicture } from './sample-picture';

/**
 * The sizes are run through twice, once for icon and picture in pairs and once for numbers. The
 * text input is given both a number, 3, and a string, '12'.
 */
@Component({
  selector: 'hb-coins-page',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    CoinCardComponent,
    CoinIconComponent,
    CoinImageComponent,
    CoinTextComponent,
    StateComponent,
  ],
  template: `
    <hb-gallery-state label="Sizes">
      @for (size of sizes; track size) {
        <hb-coin-icon color="room-blue" iconId="thing_power-outlet" [size]="size" [iconSize]="24" />
        <hb-coin-image color="room-blue" [image]="picture" [size]="size" />
      }
    </hb-gallery-state>
    <hb-gallery-state label="Colours of rooms">
      @for (color of colors; track color) {
        <hb-coin-icon iconId="thing_radiator-control" size="medium" [color]="color" />
      }
    </hb-gallery-state>
    <hb-gallery-state label="A place for a picture">
      <hb-coin-icon
        color="room-lightgray"
        iconColor="room-darkgray"
        iconId="camera"
        size="medium"
      />
    </hb-gallery-state>
    <hb-gallery-state label="Numbers">
      @for (size of sizes; track size) {
        <hb-coin-text [text]="3" [size]="size" />
      }
      @for (style of styles; track style) {
        <hb-coin-text text="12" size="small" [coinStyle]="style" />
      }
    </hb-gallery-state>
    <hb-coin-card label="Strom" sublabel="Heute 2,4 kWh">
      <hb-coin-icon color="additional-color-e" iconId="power-consumption" />
    </hb-coin-card>
  `,
})
export class CoinsPage {
  /**
   * The annotation keeps the entries checked against CoinSize; without it they would widen to
   * string.
   */
  protected readonly sizes: CoinSize[] = ['large', 'medium', 'small', 'extra-small'];
  /**
   * The const assertion keeps the three literal types, which a plain array would lose to string.
   */
  protected readonly styles = ['active-coin', 'inactive-coin', 'value-coin'] as const;
  /**
   * Taken from PlaceColors, so the box follows that list when a room colour is added there. Light
   * gray is appended by hand.
   */
  protected readonly colors = [...PlaceColors.map(({ cssClass }) => cssClass), 'room-lightgray'];
  /**
   * One object for the whole page, so each coin image gets the same reference on every check.
   */
  protected readonly picture = { base64: samplePicture };
}
