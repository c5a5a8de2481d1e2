import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  inject,
  input,
  model,
  viewChild,
} from '@angular/core';
import { SvgIconComponent } from '@hb/base-ui/components';
import { NumberUtils, SecondTapService } from '@hb/base-ui/util';
import { IntoViewDirective } from '../into-view.directive';
import { LeaveDirective } from '../leave.directive';

/**
 * A field whose value is chosen in a panel, which goes in as content. A tap opens the panel; a tap
 * elsewhere, the escape key or moving on closes it.
 */
@Component({
  selector: 'hbc-panel-field',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IntoViewDirective, LeaveDirective, SvgIconComponent],
  template: `
    <div class="hbc-panel-field" (hbcLeave)="isOpen.set(false)">
      <div class="{{ size() }} {{ errorStyle() }}">
        <input
          #field
          role="combobox"
          aria-haspopup="listbox"
          readonly
          [name]="name()"
          [placeholder]="placeholder()"
          [value]="value()"
          [attr.aria-label]="label() || placeholder()"
          [attr.aria-expanded]="isOpen()"
          [attr.aria-controls]="panelId"
          (click)="toggle($event)"
          (keydown.enter)="toggle($event)"
          (keydown.space)="toggle($event)"
        />
        <span class="hbc-input__label" aria-hidden="true">{{ placeholder() }}</span>
        @if (icon()) {
          <hbb-svg-icon [id]="icon()" [size]="32" />
        }
      </div>
      @if (isOpen()) {
        <!-- The panel can take the focus, for it closes when the focus leaves the field and the
             panel. -->
        <div class="hbc-panel-field__panel" hbcIntoView tabindex="-1" [id]="panelId">
          <ng-content />
        </div>
      }
    </div>
  `,
  styleUrl: './panel-field.component.scss',
  host: { '(keydown.escape)': 'escape($event)' },
})
export class PanelFieldComponent {
  readonly errorStyle = input('');
  readonly icon = input('');
  /** For screen readers only. What users see is `placeholder`. */
  readonly label = input('');
  readonly name = input('');
  readonly placeholder = input('');
  readonly size = input('hbc-input-large');
  readonly value = input('');
  readonly isOpen = model(false);

  private readonly secondTaps = inject(SecondTapService);
  protected readonly panelId = NumberUtils.uuidv4();
  private readonly field = viewChild.required<ElementRef<HTMLInputElement>>('field');

  /** Closes the panel after a choice: the focus goes back to the field. */
  close(): void {
    this.field().nativeElement.focus({ preventScroll: true });
    this.isOpen.set(false);
    this.secondTaps.shieldTappedPlace();
  }

  protected toggle(event: Event): void {
    event.preventDefault(); // Otherwise space scrolls the page, and enter submits a form.
    this.isOpen.update((isOpen) => !isOpen);
  }

  protected escape(event: Event): void {
    if (!this.isOpen()) return;
    event.stopPropagation(); // The key closes the panel, but not a dialog around it.
    this.close();
  }
}
