import { ChangeDetectionStrategy, Component, input, signal } from '@angular/core';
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
        @for (option of options(); track $index) {
          <hbc-list-view-content-item
            [itemText]="option.text"
            [selected]="option.value === value()"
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

  readonly options = input.required<readonly PickOption[]>();
  readonly value = input<unknown>();
  readonly onPicked = input.required<(value: unknown) => void>();

  protected pick({ value }: PickOption): void {
    this.onPicked()(value);
    this.navigateBack();
  }
}
