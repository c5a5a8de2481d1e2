import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  input,
  OnDestroy,
  output,
  viewChild,
} from '@angular/core';
import { NumberUtils } from '@hb/base-ui/util';
import { MultiWheelColumn } from './multi-wheel-column';

/** The height of a row in px, as in the styles. */
const ROW_HEIGHT = 64;
/** A wheel without a scroll event for this time has come to rest. */
const REST_IN_MS = 200;

/** One wheel. The option in its middle row is the selection, also while it turns. */
@Component({
  selector: 'hbc-wheel',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <div
      #list
      class="hbc-multi-wheel__popover__column-list"
      role="listbox"
      tabindex="0"
      [attr.aria-label]="label()"
      [attr.aria-activedescendant]="id + column().options.indexOf(column().selection())"
      (keydown.enter)="chosenAgain.emit()"
    >
      @for (option of column().options; track $index) {
        <button
          type="button"
          role="option"
          tabindex="-1"
          class="hbc-multi-wheel__popover__column-list-item"
          [class.hbc-multi-wheel__popover__column-list-item__selected-item]="
            option === column().selection()
          "
          [id]="id + $index"
          [attr.aria-selected]="option === column().selection()"
          (click)="selectItem(option, $index)"
        >
          <span>{{ option }}</span>
        </button>
      }
    </div>
  `,
  styleUrl: './wheel.component.scss',
})
export class WheelComponent implements OnDestroy {
  readonly column = input.required<MultiWheelColumn>();
  readonly label = input('');

  /** The wheel has come to rest, or an option was tapped. */
  readonly selectionConfirmed = output<void>();
  /** The chosen option was tapped again, or accepted with the enter key. */
  readonly chosenAgain = output<void>();

  protected readonly id = NumberUtils.uuidv4();
  private readonly list = viewChild.required<ElementRef<HTMLElement>>('list');
  private rest?: ReturnType<typeof setTimeout>;
  /** Whether the wheel turns to a tapped option. Then those on the way do not count. */
  private turnsToTappedOption = false;

  constructor() {
    afterNextRender(() => {
      const { options, selection } = this.column();
      const list = this.list().nativeElement;
      list.scrollTo({ top: options.indexOf(selection()) * ROW_HEIGHT, behavior: 'instant' });
      // Not a listener in the template, for that would check the screen in every frame.
      list.addEventListener('scroll', () => this.onScroll(), { passive: true });
    });
  }

  ngOnDestroy(): void {
    this.confirmPendingSelection();
  }

  /** Reports at once what a turning wheel would report when it rests. */
  confirmPendingSelection(): void {
    if (this.rest === undefined) return;
    clearTimeout(this.rest);
    this.rest = undefined;
    this.selectionConfirmed.emit();
  }

  protected selectItem(option: string, index: number): void {
    if (option === this.column().selection()) {
      this.chosenAgain.emit();
      return;
    }
    this.selectionConfirmed.emit();
    this.column().select(option);
    this.turnsToTappedOption = true;
    this.list().nativeElement.scrollTo({ top: index * ROW_HEIGHT });
    this.awaitRest();
  }

  private onScroll(): void {
    if (!this.turnsToTappedOption) this.takeMiddleOption();
    this.awaitRest();
  }

  private awaitRest(): void {
    clearTimeout(this.rest);
    this.rest = setTimeout(() => {
      this.turnsToTappedOption = false;
      // The screen may have set another selection in the meantime.
      this.takeMiddleOption();
      this.confirmPendingSelection();
    }, REST_IN_MS);
  }

  private takeMiddleOption(): void {
    const column = this.column();
    const index = Math.round(this.list().nativeElement.scrollTop / ROW_HEIGHT);
    column.select(
      column.options[NumberUtils.constrainToRange(index, 0, column.options.length - 1)],
    );
  }
}
