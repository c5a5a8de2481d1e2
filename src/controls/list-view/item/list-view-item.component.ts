import { ChangeDetectionStrategy, Component, inject, input, model, signal } from '@angular/core';
import { outputFromObservable } from '@angular/core/rxjs-interop';
import { isForInnerControl } from '@hb/base-ui/components';
import { defer, Subject } from 'rxjs';
import { LIST_VIEW } from '../list-view/list-view.token';
import { RowButtonDirective } from './row-button.directive';

const CHOICE = 'input:is([type=checkbox], [type=radio]):not([role=switch])';

/** A plain row, and the base of all rows. */
@Component({
  selector: 'hbc-list-view-item',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [RowButtonDirective],
  host: { '(click)': 'onTap($event)' },
  template: `
    <div
      class="hbc-list-view-item hbc-list-view-item__container"
      [class.hbc-list-view-item--bottom-border]="showSeparator()"
      [class.hbc-list-view-item__selected-container]="selected()"
    >
      <div
        class="hbc-list-view-item--grow-big hbc-list-view-item--padding-left hbc-list-view-item--padding-right"
        [class.hbc-list-view-item--centered-text]="centered()"
        [class.hbc-list-view-item--disabled-font]="disabled()"
        [hbcRowButton]="this"
      >
        {{ itemText() }}
      </div>
    </div>
  `,
  styleUrl: './list-view-item.component.scss',
})
export class ListViewItemComponent {
  readonly centered = input(false);
  readonly disabled = input<boolean>();
  readonly itemText = input<string | null>();
  readonly selected = model<boolean>();
  readonly showSeparator = model(true);

  private readonly taps = new Subject<ListViewItemComponent>();
  /** Only a row that somebody listens to is a button. */
  readonly hasListener = signal(false);
  readonly onClick = outputFromObservable(
    defer(() => {
      this.hasListener.set(true);
      return this.taps;
    }),
  );

  private readonly list = inject(LIST_VIEW, { optional: true });
  /** Whether the list stands on a dark surface. */
  protected readonly useInverseFontColor = () => this.list?.useInverseFontColor() ?? false;

  protected onTap(event: Event): void {
    // A tap on a checkbox or radio button counts for its row. Other controls in a row act for
    // themselves.
    const isForRow = !isForInnerControl(event) || (event.target as Element).matches(CHOICE);
    if (isForRow && !this.disabled()) this.reportTap();
  }

  protected reportTap(): void {
    this.taps.next(this);
  }
}
