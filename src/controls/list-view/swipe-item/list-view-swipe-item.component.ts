import {
  ChangeDetectionStrategy,
  Component,
  computed,
  contentChildren,
  inject,
  signal,
} from '@angular/core';
import { Pan, PanDirective, SvgIconComponent } from '@hb/base-ui/components';
import { SecondTapService } from '@hb/base-ui/util';
import { ListViewContentItemComponent } from '../content-item/list-view-content-item.component';
import { ListViewImageComponent } from '../icon-item/list-view-image.component';
import { RowButtonDirective } from '../item/row-button.directive';
import { ListViewSwipeItemButtonComponent } from './list-view-swipe-item-button.component';

const BUTTON_WIDTH = 60;

/** A content row that slides to the left and uncovers the buttons that stand in it as content. */
@Component({
  selector: 'hbc-list-view-swipe-item',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ListViewImageComponent, PanDirective, RowButtonDirective, SvgIconComponent],
  templateUrl: './list-view-swipe-item.component.html',
  styleUrl: './list-view-swipe-item.component.scss',
})
export class ListViewSwipeItemComponent extends ListViewContentItemComponent {
  override readonly block: string = 'hbc-list-view-swipe-item';
  override readonly imageText: string = 'Item image';

  private readonly secondTapService = inject(SecondTapService);

  protected readonly buttons = contentChildren(ListViewSwipeItemButtonComponent);
  private readonly openOffset = computed(() => -BUTTON_WIDTH * this.buttons().length);
  private readonly isOpen = signal(false);
  /** Whether the keyboard's focus is on a button under the row. Then the row slides away. */
  protected readonly isButtonFocused = signal(false);
  private readonly dragOffset = signal<number | undefined>(undefined);

  private readonly restingOffset = computed(() =>
    this.isOpen() || this.isButtonFocused() ? this.openOffset() : 0,
  );
  protected readonly isDragged = computed(() => this.dragOffset() != null && !this.disabled());
  protected readonly offset = computed(() =>
    this.isDragged() ? this.dragOffset() : this.restingOffset(),
  );

  /** For a screen that shows another entry in this row after a tap on a button, or none. */
  close(): void {
    this.isOpen.set(false);
    this.isButtonFocused.set(false);
    this.secondTapService.shieldTappedPlace();
  }

  protected drag({ deltaX, direction }: Pan): void {
    if (direction === 'up' || direction === 'down') return;
    this.dragOffset.set(Math.min(this.restingOffset() + deltaX, 0));
  }

  protected settle(): void {
    if (this.isDragged()) this.isOpen.set(this.dragOffset()! < this.openOffset() / 2);
    this.dragOffset.set(undefined);
  }

  /** Few people drag with a mouse, so a click will do where it has no other meaning. */
  protected override reportTap(): void {
    if (this.hasListener()) return super.reportTap();
    this.isOpen.update((isOpen) => !isOpen);
    this.secondTapService.shieldTappedPlace();
  }

  protected onButtonFocus(event: FocusEvent): void {
    this.isButtonFocused.set((event.target as Element).matches(':focus-visible'));
  }
}
