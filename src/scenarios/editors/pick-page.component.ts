import {
  ChangeDetectionStrategy,
  Component,
  input,
  linkedSignal,
  type Signal,
  signal,
} from '@angular/core';
import { BaseView } from '@hb/base-ui/navigation';
import { SvgIconComponent } from '@hb/base-ui/components';
import { ListViewComponent, ListViewContentItemComponent } from '@hb/controls';
import { StepPageComponent } from '@hb/core/navigation';

export interface PickOption {
  readonly value: unknown;
  readonly text: string;
  readonly iconId?: string;
}

/** A list on a page of its own. A tap chooses an entry and leads back to the editor that asks. */
@Component({
  selector: 'hb-pick-page',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ListViewComponent, ListViewContentItemComponent, StepPageComponent, SvgIconComponent],
  template: `
    <hb-step-page>
      <hbc-list-view>
        @for (option of options()(); track $index) {
          <hbc-list-view-content-item
            [itemText]="option.text"
            [selected]="option.value === marked()"
            (onClick)="pick(option)"
          >
            @if (option.iconId; as id) {
              <hbb-svg-icon class="front-content" [id]="id" [size]="32" />
            }
          </hbc-list-view-content-item>
        }
      </hbc-list-view>
    </hb-step-page>
  `,
  styles: `
    :host {
      display: block;
      height: 100%;
    }
  `,
})
export class PickPageComponent extends BaseView {
  override readonly backIgnoresModals = signal(true);

  /** A signal, because the list follows the home while the page is open. */
  readonly options = input.required<Signal<readonly PickOption[]>>();
  readonly value = input<unknown>();
  readonly onPicked = input.required<(value: unknown) => void>();
  /** For so long the page stays after a tap, to show the new choice. In ms. */
  readonly rest = input(0);

  protected readonly marked = linkedSignal(this.value);

  protected pick({ value }: PickOption): void {
    this.marked.set(value);
    this.onPicked()(value);
    if (this.rest() > 0) setTimeout(() => this.leave(), this.rest());
    else this.leave();
  }

  /** Several taps lead back only once. */
  private leave(): void {
    if (this.navigationController?.peekViewStack() === this) this.navigateBack();
  }
}
