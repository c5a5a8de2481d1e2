import { ChangeDetectionStrategy, Component, input, linkedSignal, output } from '@angular/core';
import { Segment } from './segment';
import { SegmentedControlItemComponent } from './segmented-control-item.component';

/** A row of joined buttons of which one is selected. */
@Component({
  selector: 'hbc-segmented-control',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [SegmentedControlItemComponent],
  template: `
    <div class="hbc-segmented-control">
      @for (segment of segments(); track segment.itemId) {
        <hbc-segmented-control-item
          [item]="segment"
          [isFirst]="$first"
          [isLast]="$last"
          (onClick)="select($index)"
        />
      }
    </div>
  `,
  styleUrl: './segmented-control.component.scss',
})
export class SegmentedControlComponent<T extends Segment> {
  readonly items = input<readonly T[]>([]);
  /** The tapped segment, selected and with its `itemId`. The records handed in stay as they are. */
  readonly onClick = output<T>();

  protected readonly segments = linkedSignal(() => {
    const items = this.items();
    const selected = items.findIndex((item) => item.selected);
    return items.map((item, index) => ({
      ...item,
      itemId: `${item.groupName || 'segmented-control-item-'}${index}`,
      selected: index === selected,
    }));
  });

  protected select(selected: number): void {
    this.segments.update((segments) =>
      segments.map((segment, index) => ({ ...segment, selected: index === selected })),
    );
    this.onClick.emit(this.segments()[selected]);
  }
}
