/*
 * Shows entries that the parent has prepared as rows of a card, which becomes expandable above
 * three entries. It passes a request to open the card on to the DetailSectionComponent in its
 * template.
 */
import { ChangeDetectionStrategy, Component, input, viewChild } from '@angular/core';
import { SvgIconComponent } from '@hb/base-ui/components';
import { ListViewComponent, ListViewContentItemComponent } from '@hb/controls';
import { DetailSectionComponent } from './detail-section.component';

export interface SectionEntry {
  /**
   * Identifies the row when the list changes, so entries of one list should not share it.
   */
  readonly uid?: string;
  readonly label: string;
  readonly details?: string;
  /**
   * If absent, the icon component gets null.
   */
  readonly iconId?: string;
}

/** A section that lists things or scenarios. */
@Component({
  selector: 'hb-section-list',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    DetailSectionComponent,
    ListViewComponent,
    ListViewContentItemComponent,
    SvgIconComponent,
  ],
  template: `
    <hb-detail-section [heading]="heading()" [isExpandable]="entries().length > 3">
      <hbc-list-view>
        @for (entry of entries(); track entry.uid) {
          <hbc-list-view-content-item
            [itemText]="entry.label"
            [additionalText]="entry.details"
            [showSeparator]="!$last"
          >
            <hbb-svg-icon class="front-content" [id]="entry.iconId ?? null" [size]="32" />
          </hbc-list-view-content-item>
        }
      </hbc-list-view>
    </hb-detail-section>
  `,
})
export class SectionListComponent {
  readonly heading = input.required<string>();
  readonly entries = input.required<readonly SectionEntry[]>();

  private readonly section = viewChild.required(DetailSectionComponent);

  /**
   * Also scrolls the card into view. Call it after the first drawing: the required view child
   * cannot be read earlier and throws.
   */
  expand(): void {
    this.section().expand();
  }
}
