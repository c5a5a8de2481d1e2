import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { AnimatedIconComponent, SvgIconComponent } from '@hb/base-ui/components';
import { IllustrationLoaderService } from '@hb/core/storage';
import { LoadStatus, StoreService } from '@hb/core/store';
import { selectThings } from '@hb/things/data';

/** Tells why there are no things to see: they are on their way, could not be loaded, or are none. */
@Component({
  selector: 'hb-thing-dashboard-state',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [AnimatedIconComponent, SvgIconComponent, TranslatePipe],
  template: `
    @if (requestError(); as message) {
      <hbb-svg-icon id="warning-2" [size]="100" />
      <p>{{ message | translate }}</p>
    } @else if (isKnown()) {
      <p>
        {{ 'THING_DASHBOARD.NO_DEVICES.TOP_LINE' | translate }}<br />
        {{ 'THING_DASHBOARD.NO_DEVICES.BOTTOM_LINE' | translate }}
      </p>
    } @else if (spinnerHamsterAnimationData(); as data) {
      <hbb-animated-icon [animationData]="data" [size]="280" [autoplay]="true" [loop]="true" />
    }
  `,
  styles: `
    :host {
      display: block;
      padding: 48px 32px;
      color: var(--font-color-secondary);
      text-align: center;
    }
  `,
})
export class ThingDashboardStateComponent {
  private readonly things = inject(StoreService).signal(selectThings);

  protected readonly requestError = computed(() =>
    this.things().status === LoadStatus.Error ? this.things().requestError : null,
  );
  /** Only the gateway knows whether a home has no things. */
  protected readonly isKnown = computed(() => this.things().status === LoadStatus.FromGateway);

  protected readonly spinnerHamsterAnimationData = toSignal(
    inject(IllustrationLoaderService).downloadIllustrationById<object>('spinner-hamster'),
  );
}
