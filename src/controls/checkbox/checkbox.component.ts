import { ChangeDetectionStrategy, Component, input, model, output } from '@angular/core';

/** A square box to tick. Most stand in a list row that owns the selection and shows it here. */
@Component({
  selector: 'hbc-checkbox',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '[attr.aria-label]': 'null' },
  template: `
    <div
      class="hbc-checkbox-default"
      [class.hbc-checkbox-default--disabled]="disabled()"
      [class.hbc-checkbox-default--enabled]="!disabled()"
      [class.hbc-checkbox-default--checked]="checked()"
      [class.hbc-checkbox-default--unchecked]="!checked()"
    >
      <input
        #box
        type="checkbox"
        data-test="checkbox"
        [checked]="checked()"
        [disabled]="disabled()"
        [attr.aria-label]="ariaLabel()"
        (click)="clicked(box)"
      />
      <svg viewBox="0 0 24 24" aria-hidden="true"><path d="M5 12.5l4.5 4.5L19 7.5" /></svg>
    </div>
  `,
  styleUrl: './checkbox.component.scss',
})
export class CheckboxComponent {
  readonly checked = model(false);
  readonly disabled = input(false);
  readonly ariaLabel = input<string>(undefined, { alias: 'aria-label' });
  /** Emits the control itself, whose `checked` has the new state. */
  readonly onClick = output<CheckboxComponent>();

  protected clicked(box: HTMLInputElement): void {
    this.checked.set(box.checked);
    this.onClick.emit(this);
    box.checked = this.checked(); // A listener may have undone the change.
  }
}
