/*
 * Fills the icon grid for a scenario, while the selection and the answer to a click come from the
 * base class.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { IconGridComponent, IconOverviewBaseComponent } from '@hb/things';

/** Gives a scenario another icon. */
@Component({
  selector: 'hb-scenario-icon-overview',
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
export class ScenarioIconOverviewComponent extends IconOverviewBaseComponent {
  /**
   * Scenario icons come first, then custom ones, then those of things. The base constructor has
   * already run here, so `globals` can be read.
   */
  protected readonly icons = [
    ...this.globals.scenarioIcons,
    ...this.globals.customIcons,
    ...this.globals.thingIcons,
  ];
}
