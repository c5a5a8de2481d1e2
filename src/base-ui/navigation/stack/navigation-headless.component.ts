import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ComponentOutletDirective } from '../component-outlet.directive';
import { NavigationComponent } from './navigation.component';

/** A stack without a top bar. */
@Component({
  selector: 'hbb-navigation-headless',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ComponentOutletDirective],
  template: `
    @if (hasToastContainer()) {
      <ng-container [hbbComponentOutlet]="toastContainer" />
    }
    <div class="hbb-navigation__content"><ng-container #container /></div>
  `,
  styleUrl: './navigation.component.scss',
  host: { '[class.hbb-navigation--transparent]': 'isTransparent()' },
  // Lets queries for a `NavigationComponent` find this one, too.
  providers: [{ provide: NavigationComponent, useExisting: NavigationHeadlessComponent }],
})
export class NavigationHeadlessComponent extends NavigationComponent {}
