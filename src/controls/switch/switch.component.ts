import {
  ChangeDetectionStrategy,
  Component,
  computed,
  input,
  linkedSignal,
  output,
} from '@angular/core';
import { ClickDebounceDirective } from '@hb/base-ui/components';

/**
 * The wide switch that turns devices on and off. It either owns its state and flips on a tap, or
 * (`changeStateOnClick` false) only reports the tap and waits for a new `active`.
 */
@Component({
  selector: 'hbc-switch',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ClickDebounceDirective],
  host: { '[attr.aria-label]': 'null' },
  template: `
    <div class="hbc-switch">
      <button
        type="button"
        role="switch"
        class="hbc-switch__toggle"
        data-test="toggle"
        [class.hbc-switch__toggle--danger]="danger()"
        [attr.aria-checked]="!!active()"
        [attr.aria-disabled]="disabled()"
        [attr.aria-label]="ariaLabel()"
        (hbbClickDebounce)="toggleClicked()"
      >
        <span
          class="hbc-switch__toggle__item {{ itemClass() }}"
          [class.hbc-switch__toggle__item--middle]="active() === null"
        >
          <span class="hbc-switch__toggle__item__label">{{ label() }}</span>
        </span>
      </button>
    </div>
  `,
  styleUrl: './switch.component.scss',
})
export class SwitchComponent {
  readonly labelOn = input<string>();
  readonly labelOff = input<string>();
  readonly changeStateOnClick = input(true);
  /** Whether taps are ignored. The look stays the same. */
  readonly disabled = input(false);
  readonly danger = input(false);
  readonly ariaLabel = input<string>(undefined, { alias: 'aria-label' });
  /** Null is neither on nor off: the knob stands in the middle, and a tap switches on. */
  readonly activeInput = input<boolean | null>(false, { alias: 'active' });
  readonly activeChange = output<boolean>();
  /** Emits the state after a tap, whether it has changed or not. */
  readonly onClick = output<boolean>();

  readonly active = linkedSignal(this.activeInput);
  protected readonly label = computed(() => (this.active() ? this.labelOn() : this.labelOff()));

  protected readonly itemClass = computed(() => {
    if (!this.active()) return 'hbc-switch__toggle__item--off';
    return `hbc-switch__toggle__item--on${this.danger() ? '-danger' : ''}`;
  });

  protected toggleClicked(): void {
    if (this.disabled()) return;
    if (this.changeStateOnClick()) {
      const active = !this.active();
      this.active.set(active);
      this.activeChange.emit(active);
    }
    this.onClick.emit(!!this.active());
  }
}
