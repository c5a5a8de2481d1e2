/*
 * Keeps copies of the segments in which at most one is selected. A tap marks the segment inside
 * its item, which emits it; `select` then moves the mark for the whole row before the parent hears
 * of it.
 */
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
      @for (segment of segments(); track $index) {
        <hbc-segmented-control-item
          [index]="$index"
          [item]="segment"
          [isFirst]="$first"
          [isLast]="$last"
          (onClick)="select($index, $event)"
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

  /**
   * Taps may change this signal, but a new `items` list starts it afresh. If no item is selected,
   * `findIndex` gives -1, which matches no position, so none is marked.
   */
  protected readonly segments = linkedSignal(() => {
    const items = this.items();
    return selectOnly(
      items,
      items.findIndex((item) => item.selected),
    );
  });

  protected select(index: number, segment: T): void {
    this.segments.update((segments) => selectOnly(segments, index));
    this.onClick.emit(segment);
  }
}

/**
 * Overwrites `selected` in every copy, which also clears surplus marks.
 */
function selectOnly<T extends Segment>(segments: readonly T[], selected: number): T[] {
  return segments.map((segment, index) => ({ ...segment, selected: index === selected }));
}
