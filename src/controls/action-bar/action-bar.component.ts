import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  input,
  linkedSignal,
  output,
} from '@angular/core';

/** A sheet that springs up from the bottom edge with whatever the screen puts into it. */
@Component({
  selector: 'hbc-action-bar',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '(document:keydown.escape)': 'overlayClicked()' },
  template: `
    <div class="action-bar" data-test="animationContainer" [class.action-bar--visible]="visible()">
      <ng-content />
      <div class="action-bar__white-ground"></div>
    </div>
    @if (modal()) {
      <button
        type="button"
        class="action-bar__background"
        tabindex="-1"
        aria-hidden="true"
        [class.action-bar__background--visible]="visible()"
        (click)="overlayClicked()"
      ></button>
    }
  `,
  styleUrl: './action-bar.component.scss',
})
export class ActionBarComponent {
  readonly visibleInput = input(false, { alias: 'visible' });
  /** Lays a layer over the screen behind the bar. */
  readonly modal = input(false, { transform: booleanAttribute });
  /** A tap beside the bar closes it. */
  readonly overlayExit = input(false, { transform: booleanAttribute });
  /** The user closed the bar. The screen must set its own `visible` to false. */
  readonly onHide = output<void>();

  protected readonly visible = linkedSignal(this.visibleInput);

  protected overlayClicked(): void {
    if (!this.visible() || !this.modal() || !this.overlayExit()) return;
    this.visible.set(false);
    this.onHide.emit();
  }
}
