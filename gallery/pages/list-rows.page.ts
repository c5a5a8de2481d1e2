/*
 * Shows the rows a list view can hold: plain, content, dynamic and swipe rows. Two signals carry
 * the little state there is. The plain rows and the first content row write the chosen text, and
 * the plain rows compare themselves with it to find out which one is selected. The second content
 * row and the button inside it write to the other signal, which the row shows as its additional
 * text.
 */
import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { SvgIconComponent } from '@hb/base-ui/components';
import {
  ButtonComponent,
  ListViewComponent,
  ListViewContentDynamicItemComponent,
  ListViewContentItemComponent,
  ListViewItemComponent,
  ListViewSwipeItemButtonComponent,
  ListViewSwipeItemComponent,
} from '@hb/controls';
import { StateComponent } from '../state.component';
import { samplePicture } from './sample-picture';

/**
 * The choices are listed in the template itself, and each text is both the track key and the value
 * that is compared, so they must differ from each other. The row "Sehr laut" is disabled and has
 * no click handler, so it can't become the choice.
 */
@Component({
  selector: 'hb-list-rows-page',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    ButtonComponent,
    ListViewComponent,
    ListViewContentDynamicItemComponent,
    ListViewContentItemComponent,
    ListViewItemComponent,
    ListViewSwipeItemButtonComponent,
    ListViewSwipeItemComponent,
    StateComponent,
    SvgIconComponent,
  ],
  template: `
    <hb-gallery-state label="Plain rows: a choice, and one that is not to be had">
      <hbc-list-view>
        @for (choice of ['Aus', 'Leise', 'Laut']; track choice) {
          <hbc-list-view-item
            [itemText]="choice"
            [selected]="choice === chosen()"
            (onClick)="chosen.set(choice)"
          />
        }
        <hbc-list-view-item itemText="Sehr laut" [disabled]="true" [showSeparator]="false" />
      </hbc-list-view>
    </hb-gallery-state>
    <hb-gallery-state label="Content rows, on a card">
      <hbc-list-view isCard>
        <hbc-list-view-content-item
          itemText="Stehlampe am Fenster im Wohnzimmer"
          additionalText="Wohnzimmer"
          (onClick)="chosen.set('')"
        >
          <hbb-svg-icon class="front-content" id="thing" [size]="32" />
          <hbb-svg-icon id="chevron-small" [size]="32" />
        </hbc-list-view-content-item>
        <hbc-list-view-content-item
          itemText="Mit eigener Taste"
          [additionalText]="'Getippt: ' + tapped()"
          (onClick)="tapped.set('Zeile')"
        >
          <hbc-button
            label="Tippen"
            shape="hbc-button--medium"
            theme="hbc-button--outline-primary"
            (buttonClicked)="tapped.set('Taste')"
          />
          <hbc-button
            label="Gesperrt"
            shape="hbc-button--medium"
            theme="hbc-button--outline-primary"
            [isDisabled]="true"
          />
        </hbc-list-view-content-item>
        <hbc-list-view-content-item
          itemText="Selected"
          [mainImagePath]="picture"
          [selected]="true"
        />
        <hbc-list-view-content-item
          itemText="Inactive"
          [inactive]="true"
          [needPaddingLeft]="true"
        />
        <hbc-list-view-content-item
          itemText="Disabled"
          [disabled]="true"
          [needPaddingLeft]="true"
        />
        <hbc-list-view-content-item itemText="Centered" [centered]="true" [showSeparator]="false" />
      </hbc-list-view>
    </hb-gallery-state>
    <hb-gallery-state label="Dynamic row">
      <hbc-list-view>
        <hbc-list-view-content-dynamic-item
          itemText="Drücke die Taste am Gerät <b>drei Sekunden lang</b>, bis das Licht blinkt."
          [autoHeight]="true"
          [needPaddingLeft]="true"
          [showSeparator]="false"
        >
          <span class="front-content">1.</span>
        </hbc-list-view-content-dynamic-item>
      </hbc-list-view>
    </hb-gallery-state>
    <hb-gallery-state label="Swipe rows">
      <hbc-list-view>
        <hbc-list-view-swipe-item itemText="Annas Telefon" additionalText="Wischen oder Tab-Taste">
          <hbb-svg-icon class="front-content" id="user-profile" [size]="32" />
          <hbc-list-view-swipe-item-button buttonStyle="NEUTRAL" [imagePath]="picture" />
          <hbc-list-view-swipe-item-button buttonStyle="DELETE" iconId="delete" />
        </hbc-list-view-swipe-item>
        <hbc-list-view-swipe-item itemText="Ohne Tasten" [needPaddingLeft]="true" />
      </hbc-list-view>
    </hb-gallery-state>
  `,
})
export class ListRowsPage {
  /**
   * Used twice: as the main image of the selected content row and as the image of the neutral
   * swipe button.
   */
  protected readonly picture = samplePicture;
  /**
   * Has to equal one of the choice texts for a row to start out selected. A click on "Laut" moves
   * the mark there, and a click on the first content row sets an empty text, which matches no
   * choice and so clears the mark.
   */
  protected readonly chosen = signal('Leise');
  /**
   * Tells a tap on the row from a tap on its button: the row writes "Zeile", the button "Taste".
   * The last write wins, so if a tap on the button also reached the row afterwards, "Zeile" would
   * be left standing.
   */
  protected readonly tapped = signal('–');
}
