import {
  ChangeDetectionStrategy,
  Component,
  effect,
  ElementRef,
  input,
  linkedSignal,
  output,
  viewChild,
} from '@angular/core';

/**
 * A small on/off control for settings. It shows a tap at once; an owner that has to refuse the
 * change sets `toggleStatus` back.
 */
@Component({
  selector: 'hbc-toggle',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '[attr.aria-label]': 'null' },
  template: `
    <div class="hbc-toggle">
      <div class="hbc-toggle__slider round" [class.hbc-toggle--disabled]="isDisabled()">
        @if (!isDisabled()) {
          <span class="hbc-toggle__on" aria-hidden="true">{{ labelActive() }}</span>
          <span class="hbc-toggle__off" aria-hidden="true">{{ labelInactive() }}</span>
        }
      </div>
      <input
        #box
        type="checkbox"
        role="switch"
        [id]="name()"
        [name]="name()"
        [disabled]="isDisabled()"
        [attr.aria-label]="ariaLabel()"
        (change)="onChange(box)"
      />
    </div>
  `,
  styleUrl: './toggle.component.scss',
})
export class ToggleComponent {
  readonly isDisabled = input(false);
  readonly labelActive = input('');
  readonly labelInactive = input('');
  readonly name = input('hbc-toggle');
  readonly ariaLabel = input<string>(undefined, { alias: 'aria-label' });
  readonly toggleStatusInput = input(false, { alias: 'toggleStatus' });
  readonly toggleChange = output<boolean>();

  readonly toggleStatus = linkedSignal(this.toggleStatusInput);
  private readonly box = viewChild.required<ElementRef<HTMLInputElement>>('box');

  constructor() {
    // Not a binding: when the owner refuses the change at once, a binding would see none, and leave
    // the box.
    effect(() => (this.box().nativeElement.checked = this.toggleStatus()));
  }

  protected onChange(box: HTMLInputElement): void {
    this.toggleStatus.set(box.checked);
    this.toggleChange.emit(box.checked);
  }
}
