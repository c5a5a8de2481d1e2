import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { SvgIconComponent } from '@hb/base-ui/components';
import { LoadStatus } from '../../store/statuses';
import { AnimationComponent } from '../animation/animation.component';

/** Tells why there are no cards to see: they are on their way, could not be loaded, or are none. */
@Component({
  selector: 'hb-dashboard-state',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [AnimationComponent, SvgIconComponent, TranslatePipe],
  template: `
    @if (status() === LoadStatus.Error) {
      <hbb-svg-icon id="warning-2" [size]="100" />
      <p>{{ errorKey() ?? 'APP.GENERAL_ERROR.MESSAGE' | translate }}</p>
    } @else if (hasLoaded()) {
      <!-- Only after the gateway's answer is it sure that a home has no entries. -->
      @for (key of emptyTextKeys(); track key) {
        <p>{{ key | translate }}</p>
      }
    } @else {
      <hb-animation illustration="spinner-hamster" [size]="280" />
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
export class DashboardStateComponent {
  readonly status = input.required<LoadStatus>();
  readonly hasLoaded = input.required<boolean>();
  readonly errorKey = input<string | null>();
  readonly emptyTextKeys = input.required<readonly string[]>();

  protected readonly LoadStatus = LoadStatus;
}
