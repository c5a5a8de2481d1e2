import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { SvgIconComponent } from '@hb/base-ui/components';
import { ItemAccessMode, ItemCategory, ItemStateChangeService } from '@hb/things/data';
import { ThingItemControlBaseComponent } from '../base/thing-item-control-base.component';
import { OnOffSwitchComponent } from '../on-off-switch/on-off-switch.component';

/** Turns a device on and off. */
@Component({
  selector: 'hb-thing-item-control-switch',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [OnOffSwitchComponent, SvgIconComponent],
  template: `
    @if (isIconShown()) {
      <hbb-svg-icon [id]="imageId()" [size]="80" />
    }
    <hb-on-off-switch
      [active]="switchActive()"
      [disabled]="controlsDisabled()"
      [isPending]="thingCommandsDisabled() || isPending()"
      (onClick)="switchClicked($event)"
    />
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      align-items: center;
    }
  `,
})
export class ThingItemControlSwitchComponent extends ThingItemControlBaseComponent {
  protected readonly itemStateChangeService = inject(ItemStateChangeService);

  protected readonly controlItem = this.selectThingItemByCategory(
    ItemCategory.SWITCH,
    ItemAccessMode.READ_WRITE,
  );
  private readonly itemValue = computed(() => {
    const item = this.controlItem();
    return item && this.thingService.getItemValue(item);
  });
  protected readonly switchActive = computed(() => this.itemValue() === true);
  /** Whatever the user may have done just now. */
  protected readonly isUnusable = computed(
    () => this.thingCommandsDisabled() || !this.isValueKnown(),
  );
  protected readonly controlsDisabled = computed(
    () => this.isUnusable() || this.thingChangeDisabled(),
  );

  protected isValueKnown(): boolean {
    return typeof this.itemValue() === 'boolean';
  }

  /** Takes the position that the switch showed. */
  protected switchClicked(isActive: boolean): void {
    const item = this.controlItem();
    if (!item || this.controlsDisabled()) return;
    this.onChange();
    this.itemStateChangeService.changeItemState(item, !isActive);
  }
}
