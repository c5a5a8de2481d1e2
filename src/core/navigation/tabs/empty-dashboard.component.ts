import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PlaceholderTextComponent } from '@hb/base-ui/components';
import { DashboardBaseComponent } from '../dashboard-base.component';

/** Stands in a tab for a dashboard that is missing, or whose code could not be loaded. */
@Component({
  selector: 'hb-empty-dashboard',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [PlaceholderTextComponent, TranslatePipe],
  template: `
    <hbb-placeholder-text>{{ 'EMPTY_DASHBOARD.TEXT' | translate }}</hbb-placeholder-text>
  `,
})
export class EmptyDashboardComponent extends DashboardBaseComponent {
  readonly titleKey = input.required<string>();
  override readonly title = computed(() => this.text(this.titleKey()));
}
