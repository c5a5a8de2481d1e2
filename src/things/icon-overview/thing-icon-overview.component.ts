import { ChangeDetectionStrategy, Component } from '@angular/core';
import { IconGridComponent } from './icon-grid.component';
import { IconOverviewBaseComponent } from './icon-overview-base.component';

/** Gives a thing another icon. */
@Component({
  selector: 'hb-thing-icon-overview',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconGridComponent],
  template: `
    <hb-icon-grid
      [icons]="availableIcons()"
      [selectedIndex]="selectedIndex()"
      (iconClicked)="clickedIcon($event)"
    />
  `,
})
export class ThingIconOverviewComponent extends IconOverviewBaseComponent {
  protected readonly icons = [...this.globals.customIcons, ...this.globals.thingIcons];
}
