import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { ListViewContentItemComponent } from '../content-item/list-view-content-item.component';
import { ListViewImageComponent } from '../icon-item/list-view-image.component';
import { RowButtonDirective } from '../item/row-button.directive';

/** A content row for long texts with markup, such as the steps of a manual. */
@Component({
  selector: 'hbc-list-view-content-dynamic-item',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ListViewImageComponent, RowButtonDirective],
  host: { '[class.hbc-list-view-content-dynamic-item--auto-height]': 'autoHeight()' },
  templateUrl: '../content-item/list-view-content-item.component.html',
  styleUrl: './list-view-content-dynamic-item.component.scss',
})
export class ListViewContentDynamicItemComponent extends ListViewContentItemComponent {
  /** Makes the row as high as its content. */
  readonly autoHeight = input(false);

  override readonly block: string = 'hbc-list-view-content-dynamic-item';
  protected override readonly hasMarkup: boolean = true;
}
