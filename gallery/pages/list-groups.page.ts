/*
 * Shows the group types of the list view, first the normal groups and then the accordion groups.
 * One loop draws a childless group for each entry of the style list, and the groups after it are
 * written out with captions, icons and rows of their own. The accordion list sets open, closed,
 * long-captioned and non-expandable groups side by side, so that their headers can be compared.
 * Nothing here reacts to input; what opens and closes is left to the controls.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import {
  ListViewAccordionGroupComponent,
  ListViewComponent,
  ListViewGroupComponent,
  ListViewIconGroupComponent,
  ListViewItemComponent,
} from '@hb/controls';
import { StateComponent } from '../state.component';

@Component({
  selector: 'hb-list-groups-page',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    ListViewAccordionGroupComponent,
    ListViewComponent,
    ListViewGroupComponent,
    ListViewIconGroupComponent,
    ListViewItemComponent,
    StateComponent,
  ],
  template: `
    <hb-gallery-state label="Groups, each with its customStyle">
      <hbc-list-view>
        @for (style of styles; track style) {
          <hbc-list-view-group [caption]="style || 'plain'" [customStyle]="style" />
        }
        <hbc-list-view-group caption="Wohnzimmer" additionalText="3 Geräte" iconId="place">
          <hbc-list-view-item itemText="Stehlampe" />
        </hbc-list-view-group>
        <hbc-list-view-icon-group caption="Icon group" />
      </hbc-list-view>
    </hb-gallery-state>
    <hb-gallery-state label="Accordion groups">
      <hbc-list-view>
        <hbc-list-view-accordion-group caption="Open">
          <hbc-list-view-item itemText="Stehlampe" />
        </hbc-list-view-accordion-group>
        <hbc-list-view-accordion-group caption="Closed" [expanded]="false">
          <hbc-list-view-item itemText="Stehlampe" />
        </hbc-list-view-accordion-group>
        <hbc-list-view-accordion-group
          caption="Szenarien mit mehreren Bedingungen"
          additionalText="Version 2.7"
          iconId="scenario"
          customStyle="light-background icon-subline-header no-border"
          [expanded]="false"
        />
        <hbc-list-view-accordion-group
          caption="Wie verbinde ich mein Gateway mit einem anderen WLAN?"
          customStyle="multi-line"
        >
          <hbc-list-view-item itemText="So geht es." />
        </hbc-list-view-accordion-group>
        <hbc-list-view-accordion-group caption="Not expandable" [expandable]="false" />
      </hbc-list-view>
    </hb-gallery-state>
  `,
})
export class ListGroupsPage {
  /**
   * Each entry does three jobs: it is the track key, the caption and the customStyle of its group,
   * so no entry may occur twice. The empty one is falsy and gets the caption "plain", but still
   * passes an empty style on. An entry may join several class names with spaces, as 'room
   * room-shade-04' does.
   */
  protected readonly styles = [
    '',
    'room room-shade-04',
    'list-view-group-bright-theme',
    'list-view-group-dark-theme',
    'side-menu',
    'icon-subline-header',
    'multi-line',
    'higher-lines light-background',
  ];
}
