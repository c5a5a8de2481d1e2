import {
  ChangeDetectionStrategy,
  Component,
  input,
  OnInit,
  output,
  viewChild,
} from '@angular/core';
import { type BaseView, NavigationComponent } from '@hb/base-ui/navigation';
import type { PageRequest } from './page-request';

/** Shows a page beside a step of a new scenario, on a stack of its own. */
@Component({
  selector: 'hb-scenario-detail-navigation-container',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [NavigationComponent],
  template: `<hbb-navigation [hasToastContainer]="false" (onLastLeft)="onNavigateBack.emit()" />`,
  styles: `
    :host {
      display: block;
      height: 100%;
    }
  `,
})
export class ScenarioDetailNavigationContainerComponent implements OnInit {
  readonly detailConfig = input.required<PageRequest>();
  /** The step that the page stands beside. */
  readonly owner = input<BaseView>();
  /** The user has left the page, or chosen something there. */
  readonly onNavigateBack = output<void>();

  private readonly stack = viewChild.required(NavigationComponent);

  ngOnInit(): void {
    const { component, config } = this.detailConfig();
    this.stack().owner = this.owner();
    void this.stack().pushComponent(component, config);
  }

  navigateBack(): void {
    this.stack().peekViewStack()?.navigateBack();
  }
}
