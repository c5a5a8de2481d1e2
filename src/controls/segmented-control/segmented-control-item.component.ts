import {
  ChangeDetectionStrategy,
  Component,
  computed,
  input,
  linkedSignal,
  output,
} from '@angular/core';
import { Segment } from './segment';

/** One button of the row. On its own it stays selected once it was tapped. */
@Component({
  selector: 'hbc-segmented-control-item',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <button
      type="button"
      class="hbc-segmented-control-item {{ getRoundedBorderStyle() }}"
      [class.hbc-segmented-control-item--disabled]="segment().disabled"
      [class.hbc-segmented-control-item--selected]="segment().selected"
      [class.hbc-segmented-control-item--unselected]="!segment().selected"
      [id]="segment().itemId"
      [disabled]="segment().disabled"
      [attr.aria-pressed]="!!segment().selected"
      (click)="clicked()"
    >
      <span>{{ segment().itemText }}</span>
    </button>
  `,
  styleUrl: './segmented-control-item.component.scss',
})
export class SegmentedControlItemComponent<T extends Segment> {
  /** The last part of the segment's `itemId`. */
  readonly index = input(performance.now());
  readonly isFirst = input(false);
  readonly isLast = input(false);
  readonly item = input<T>({ itemText: 'sample' } as T);
  /** The segment, selected and with its `itemId`. The record handed in stays as it is. */
  readonly onClick = output<T>();

  protected readonly segment = linkedSignal(() => {
    const item = this.item();
    return { ...item, itemId: `${item.groupName || 'segmented-control-item-'}${this.index()}` };
  });

  protected readonly getRoundedBorderStyle = computed(() => {
    const ends = [this.isFirst() && 'first', this.isLast() && 'last'].filter(Boolean).join('-');
    return ends && `hbc-segmented-control-item__${ends}`;
  });

  protected clicked(): void {
    this.segment.update((segment) => ({ ...segment, selected: true }));
    this.onClick.emit(this.segment());
  }
}
