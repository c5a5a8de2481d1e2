import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { ListViewImageComponent } from '../icon-item/list-view-image.component';
import { ListViewIconItemComponent } from '../icon-item/list-view-icon-item.component';
import { RowButtonDirective } from '../item/row-button.directive';

/**
 * The row for most lists. Content goes where its class says: `front-content` before the pictures,
 * `center-content` under the texts, `back-content` after them, all else to the end of the row.
 */
@Component({
  selector: 'hbc-list-view-content-item',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ListViewImageComponent, RowButtonDirective],
  templateUrl: './list-view-content-item.component.html',
  styleUrl: './list-view-content-item.component.scss',
})
export class ListViewContentItemComponent extends ListViewIconItemComponent {
  readonly customHeight = input<string | null>();
  /** The vertical alignment of the cells, such as "flex-start". */
  readonly customAlign = input<string | null>();

  override readonly block: string = 'hbc-list-view-content-item';
  override readonly imageText: string = 'Content image';
  /** Whether the texts are drawn as markup. */
  protected readonly hasMarkup: boolean = false;
}
