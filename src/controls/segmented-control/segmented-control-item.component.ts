import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { Segment } from './segment';

@Component({
  selector: 'hbc-segmented-control-item',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <button
      type="button"
      class="hbc-segmented-control-item {{ getRoundedBorderStyle() }}"
      [class.hbc-segmented-control-item--disabled]="item().disabled"
      [class.hbc-segmented-control-item--selected]="item().selected"
      [class.hbc-segmented-control-item--unselected]="!item().selected"
      [id]="item().itemId"
      [disabled]="item().disabled"
      [attr.aria-pressed]="!!item().selected"
      (click)="onClick.emit(item())"
    >
      {{ item().itemText }}
    </button>
  `,
  styleUrl: './segmented-control-item.component.scss',
})
export class SegmentedControlItemComponent {
  readonly isFirst = input(false);
  readonly isLast = input(false);
  readonly item = input<Segment>({ itemText: 'sample' });
  readonly onClick = output<Segment>();

  protected readonly getRoundedBorderStyle = computed(() => {
    const ends = [this.isFirst() && 'first', this.isLast() && 'last'].filter(Boolean).join('-');
    return ends && `hbc-segmented-control-item__${ends}`;
  });
}
