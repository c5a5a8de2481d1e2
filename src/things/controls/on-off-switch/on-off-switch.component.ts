/*
 * Draws an on/off switch with a spinner above it and, when a number is given, a line with its
 * name, and keeps no state of its own. What it shows comes in through inputs, and a tap only goes
 * out through `onClick`, because `changeStateOnClick` is false. It is up to the owner to send a
 * command and to pass the new `active` back in.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { SwitchComponent } from '@hb/controls';
import { PendingSpinnerComponent } from '@hb/core/navigation';

/** The switch of a device, with a sign above it that turns while the device has not answered. */
@Component({
  selector: 'hb-on-off-switch',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [PendingSpinnerComponent, SwitchComponent, TranslatePipe],
  template: `
    <hb-pending-spinner class="on-off-switch__status" [isShown]="isPending()" />
    @let name = 'THING-ITEM.SWITCH' | translate;
    @if (number(); as number) {
      <div class="on-off-switch__name">{{ name }} {{ number }}</div>
    }
    <hbc-switch
      class="on-off-switch__switch"
      [class.on-off-switch__switch--disabled]="disabled()"
      [labelOn]="('THING-ITEM.ON' | translate).toUpperCase()"
      [labelOff]="('THING-ITEM.OFF' | translate).toUpperCase()"
      [aria-label]="number() ? name + ' ' + number() : name"
      [changeStateOnClick]="false"
      [disabled]="disabled()"
      [danger]="danger()"
      [active]="active()"
      (onClick)="onClick.emit($event)"
    />
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      align-items: center;
    }

    .on-off-switch__status {
      margin: 8px 0;
    }

    .on-off-switch__name {
      margin-bottom: 8px;
      color: var(--font-color-secondary);
    }

    .on-off-switch__switch {
      width: 144px;
      height: 56px;
    }

    .on-off-switch__switch--disabled {
      filter: grayscale(1);
      /* Delayed, so that the switch does not flicker when the answer comes quickly. */
      transition: filter 150ms 350ms;
    }
  `,
})
export class OnOffSwitchComponent {
  /**
   * Two positions are all there is, so the owner has to map an unknown state to one of them first.
   */
  readonly active = input.required<boolean>();
  /** Tells one of several switches from the others. */
  readonly number = input<number | null>(null);
  /**
   * Turns the sign only. To refuse taps as well, the owner has to set `disabled`.
   */
  readonly isPending = input(false);
  /**
   * A lock that ends within 350 ms leaves no grey to see.
   */
  readonly disabled = input(false);
  readonly danger = input(false);

  /** The position before the tap. The switch moves only with a new `active`. */
  readonly onClick = output<boolean>();
}
