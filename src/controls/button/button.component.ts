import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { ClickActiveDirective } from './click-active.directive';

/**
 * The app's one button. It fills its host, which the screen sizes. An icon goes in as content; a
 * button without a label then needs an `aria-label`. Content with the attribute `buttonEnd`, such as
 * a spinner, stands at the end and keeps clear of the label.
 */
@Component({
  selector: 'hbc-button',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ClickActiveDirective],
  host: { '[attr.aria-label]': 'null' },
  template: `
    <div class="hbc-button">
      <button
        type="button"
        class="hbc-button__button-element {{ theme() }} {{ shape() }}"
        [id]="name()"
        [name]="name()"
        [disabled]="isDisabled()"
        [attr.aria-label]="ariaLabel()"
        [hbcClickActive]="activeTheme()"
        (onClick)="emitButtonClick()"
      >
        @if (label()) {
          <span class="hbc-button__label">{{ label() }}</span>
        }
        <ng-content />
        @if (isDisabled()) {
          <span class="hbc-button__overlay"></span>
        }
        <span class="hbc-button__end"><ng-content select="[buttonEnd]" /></span>
      </button>
    </div>
  `,
  styleUrl: './button.component.scss',
})
export class ButtonComponent {
  readonly isDisabled = input(false);
  readonly label = input('');
  readonly name = input('hbc-button');
  /** Size or outline, such as `hbc-button--large` or `hbc-button--circled-medium`. */
  readonly shape = input('');
  /** Colours, such as `hbc-button--filled-primary`. */
  readonly theme = input('');
  /** The label of the inner button, taken from the element's attribute, as in similar controls. */
  readonly ariaLabel = input<string>(undefined, { alias: 'aria-label' });

  readonly buttonClicked = output<boolean>();

  protected readonly activeTheme = computed(() =>
    this.theme() && !this.isDisabled() ? `${this.theme()}-active` : null,
  );

  protected emitButtonClick(): void {
    if (!this.isDisabled()) this.buttonClicked.emit(true);
  }
}
