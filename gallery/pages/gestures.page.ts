/*
 * Lets the gesture directives be tried by hand and writes out what they report. Clicks, presses
 * and the last pan go through signals, while the long press writes straight into the output
 * element next to its button. The handle that is dragged is moved by its inline style and falls
 * back to the middle when the pan ends.
 */
import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import {
  ClickDebounceDirective,
  LongpressDirective,
  Pan,
  PanDirective,
  PressDirective,
  RestrictDirective,
  TouchAction,
} from '@hb/base-ui/components';
import { StateComponent } from '../state.component';

/**
 * In the long press loop, length is a template reference, separate for each round, so each button
 * writes to its own output. These outputs have no binding, so change detection does not overwrite
 * the text. The event value picks 'long' if truthy and 'short' if not.
 */
@Component({
  selector: 'hb-gestures-page',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    ClickDebounceDirective,
    LongpressDirective,
    PanDirective,
    PressDirective,
    RestrictDirective,
    StateComponent,
  ],
  template: `
    <hb-gallery-state label="Click, at most two a second">
      <button type="button" (hbbClickDebounce)="clicks.set(clicks() + 1)">Tippen</button>
      <output>{{ clicks() }}</output>
    </hb-gallery-state>

    <hb-gallery-state label="Press">
      <button
        type="button"
        hbbPress
        (onPressStart)="press.set('start')"
        (onPressEnd)="press.set('end')"
        (onPressCancel)="press.set('cancel')"
      >
        Drücken
      </button>
      <output>{{ press() }}</output>
    </hb-gallery-state>

    @for (fireOnRelease of [false, true]; track fireOnRelease) {
      <hb-gallery-state [label]="'Long press' + (fireOnRelease ? ', told on release' : '')">
        <button
          type="button"
          [fireOnRelease]="fireOnRelease"
          (onPressing)="length.textContent = '…'"
          (onLongPress)="length.textContent = $event ? 'long' : 'short'"
          hbbLongpress
        >
          Halten
        </button>
        <output #length></output>
      </hb-gallery-state>
    }

    @for (touchAction of touchActions; track touchAction) {
      <hb-gallery-state [label]="'Pan, touch action ' + touchAction">
        <div class="area">
          <div
            #handle
            class="handle"
            [touchAction]="touchAction"
            (hbbPan)="follow(handle, $event)"
            (hbbPanEnd)="handle.style.translate = ''"
          ></div>
        </div>
      </hb-gallery-state>
    }
    <hb-gallery-state label="The last pan">
      <output>{{ pan() }}</output>
    </hb-gallery-state>

    <hb-gallery-state label="Restricted to 0-9">
      <input hbcRestrict="0-9" aria-label="Ziffern" inputmode="numeric" />
    </hb-gallery-state>
  `,
  styles: `
    button,
    input {
      min-height: 44px;
      padding: 0 16px;
      border: 1px solid var(--brand-color-primary);
      border-radius: 8px;
      color: inherit;
      background: none;
    }

    .longpress {
      color: var(--surface-color);
      background: var(--brand-color-primary);
    }

    button + output {
      margin-left: 12px;
    }

    .area {
      display: grid;
      place-items: center;
      height: 160px;
      border-radius: 8px;
      background: var(--background-color-master);
    }

    .handle {
      width: 56px;
      height: 56px;
      border-radius: 50%;
      background: var(--brand-color-primary);
    }
  `,
})
export class GesturesPage {
  /**
   * One area is drawn for each entry, so the effect of the touch action on scrolling and panning
   * can be compared.
   */
  protected readonly touchActions: TouchAction[] = ['pan-y', 'pan-x', 'none'];
  protected readonly clicks = signal(0);
  /**
   * Empty until the first press, then the name of the last event: start, end or cancel.
   */
  protected readonly press = signal('');
  /**
   * Shared by the three areas, so it tells of whichever was panned last. The end of a pan resets
   * the handle but not this text.
   */
  protected readonly pan = signal('—');

  /**
   * Called for each pan event with the handle of the area concerned.
   */
  protected follow(handle: HTMLElement, { deltaX, deltaY, direction, velocityX }: Pan): void {
    // Replaces the offset rather than adding to it, so the deltas have to count from the start of
    // the pan. With deltaX 12 and deltaY -5 the handle sits 12 px right of and 5 px above its
    // resting place.
    handle.style.translate = `${deltaX}px ${deltaY}px`;
    // Only the sideways speed is written, rounded to two places: 0.456 becomes '0.46'.
    this.pan.set(`${direction}: ${deltaX}, ${deltaY} px, ${velocityX.toFixed(2)} px/ms sideways`);
  }
}
