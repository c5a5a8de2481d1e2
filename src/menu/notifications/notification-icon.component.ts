/*
 * Draws the icon of a message in one of two ways, chosen by whether a class for the disc can be
 * built. With one, a smaller icon sits on the coloured disc; without one, the icon takes the full
 * 32 pixels in its tone. With no icon, nothing is drawn.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { SvgIconComponent } from '@hb/base-ui/components';
import type { NotificationIcon } from './notification-groups';

/** The icon of a message: in a tone of its own, or on a disc in the colour that it names. */
@Component({
  selector: 'hb-notification-icon',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [SvgIconComponent],
  template: `
    @if (icon(); as icon) {
      <div class="hb-notification-icon" [class]="discClass()">
        @if (discClass()) {
          <hbb-svg-icon class="room-white-icon" [id]="icon.id" [size]="20" />
        } @else {
          <hbb-svg-icon class="hb-notification-icon--{{ icon.color }}" [id]="icon.id" [size]="32" />
        }
      </div>
    }
  `,
  styles: `
    .hb-notification-icon {
      display: grid;
      place-items: center;
      border-radius: 50%;
      color: var(--icon-color-normal);
    }

    :host,
    .hb-notification-icon {
      width: 32px;
      height: 32px;
    }

    .hb-notification-icon--red {
      color: var(--functional-color-error);
    }

    .hb-notification-icon--yellow {
      color: var(--icon-color-warning);
    }

    .hb-notification-icon--brand {
      color: var(--brand-color-primary);
    }
  `,
})
export class NotificationIconComponent {
  readonly icon = input<NotificationIcon>();

  /**
   * A colour 'blue' on an icon that is not one of the app's own gives 'blue-background
   * blue-border'. An empty colour gives '', so that icon is drawn without a disc, in the normal
   * colour that its frame sets.
   */
  protected readonly discClass = computed(() => {
    const { color, defaultConfiguration } = this.icon() ?? {};
    return color && !defaultConfiguration ? `${color}-background ${color}-border` : '';
  });
}
