import {
  afterNextRender,
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  Injector,
  input,
  output,
} from '@angular/core';
import { outputToObservable, takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslateIfKeyPipe } from '@hb/base-ui/util';
import { ButtonComponent } from '@hb/controls';
import { PendingSpinnerComponent } from '../pending-spinner/pending-spinner.component';
import { StepPageComponent } from './step-page.component';

/** A button in the bar of an `hb-step-page`. While the page is busy it takes no press. */
@Component({
  selector: 'hb-step-button',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ButtonComponent, PendingSpinnerComponent, TranslateIfKeyPipe],
  template: `
    <hbc-button
      shape="hbc-button--large"
      [theme]="theme()"
      [label]="label() | translateIfKey"
      [isDisabled]="isLocked()"
      (buttonClicked)="press()"
    >
      @if (isWaiting()) {
        <hb-pending-spinner buttonEnd [isShown]="true" />
      }
    </hbc-button>
  `,
  styles: `
    :host {
      display: block;
    }
  `,
})
export class StepButtonComponent {
  protected readonly page = inject(StepPageComponent);

  /** A translation key, or a text. */
  readonly label = input.required<string>();
  readonly isDisabled = input(false);
  /** Drawn as an outline, beside the button that most people want. */
  readonly isSecondary = input(false, { transform: booleanAttribute });
  readonly pressed = output<void>();

  protected readonly isLocked = computed(() => this.isDisabled() || this.page.isBusy());
  protected readonly theme = computed(() => {
    const color = this.page.isWarning() ? 'secondary' : 'primary';
    return `hbc-button--${this.isSecondary() ? 'outline' : 'filled'}-${color}` as const;
  });
  protected readonly isWaiting = computed(
    () => this.page.isBusy() && this.page.lastPressed() === this,
  );

  constructor() {
    const injector = inject(Injector);
    outputToObservable(this.page.fieldFinished)
      .pipe(takeUntilDestroyed())
      // After the next drawing, the button knows whether the page accepts the text in the field.
      .subscribe(() => afterNextRender(() => this.pressByKey(), { injector }));
  }

  protected press(): void {
    this.page.lastPressed.set(this);
    this.pressed.emit();
  }

  private pressByKey(): void {
    if (!this.isSecondary() && !this.isLocked()) this.press();
  }
}
