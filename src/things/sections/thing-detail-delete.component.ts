/*
 * Offers to delete the thing or, when its category is unknown, leads to the gateway instead. The
 * host element is hidden when the way that applies is not available. ThingDeletionService does the
 * deleting, and the button is disabled and shows a spinner while ScenarioConflictService has this
 * thing under check. If the deletion does not begin, the parent learns of it through an output.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  inject,
  input,
  output,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { NavigationComponent } from '@hb/base-ui/navigation';
import { ButtonComponent } from '@hb/controls';
import { PendingSpinnerComponent, TabChangeService } from '@hb/core/navigation';
import { MenuRegistryService } from '@hb/core/registry';
import { type Thing, ThingCategory, thingDefinitionUIDToThingTypeUID } from '@hb/things/data';
import { ScenarioConflictService } from '../scenario-conflict.service';
import { ThingDeletionService } from '../thing-deletion.service';

/** Takes the thing out of the home. One that the app does not know is removed at the gateway. */
@Component({
  selector: 'hb-thing-detail-delete',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ButtonComponent, PendingSpinnerComponent, TranslatePipe],
  host: { '[hidden]': '!canDelete()' },
  template: `
    @if (isUnknownDevice()) {
      <p>{{ 'THING_DETAILS.UNKNOWN_DELETION_DESCRIPTION' | translate }}</p>
      <hbc-button
        name="navigate to gateway button"
        shape="hbc-button--large"
        theme="hbc-button--outline-secondary"
        [label]="'THING_DETAILS.NAVIGATE_TO_GATEWAY' | translate"
        (buttonClicked)="navigateToGateway()"
      />
    } @else {
      <hbc-button
        name="delete button"
        shape="hbc-button--large"
        theme="hbc-button--outline-secondary"
        [label]="'THING_DETAILS.DELETE_DEVICE' | translate"
        [isDisabled]="isWaiting()"
        (buttonClicked)="deleteThing()"
      >
        @if (isWaiting()) {
          <hb-pending-spinner buttonEnd [isShown]="true" />
        }
      </hbc-button>
    }
  `,
  styles: `
    :host {
      display: block;
    }

    p {
      padding: 0 16px 16px;
      color: var(--font-color-secondary);
      text-align: center;
    }
  `,
})
export class ThingDetailDeleteComponent {
  private readonly menuRegistry = inject(MenuRegistryService);
  private readonly scenarioConflictService = inject(ScenarioConflictService);
  private readonly tabChangeService = inject(TabChangeService);
  private readonly thingDeletionService = inject(ThingDeletionService);

  readonly thing = input.required<Thing>();
  readonly navigationController = input<NavigationComponent>();
  /** The thing was not deleted, for a scenario may use it. */
  readonly onCannotDelete = output<void>();

  private readonly destroyRef = inject(DestroyRef);

  protected readonly isUnknownDevice = computed(
    () => this.thing().category === ThingCategory.UNKNOWN,
  );
  /**
   * The two cases have different conditions: an unknown device needs the gateway page to be in the
   * menu registry, while a known one depends on the deletion service.
   */
  protected readonly canDelete = computed(() =>
    this.isUnknownDevice()
      ? this.menuRegistry.has('GatewayInformationComponent')
      : this.thingDeletionService.canDelete(),
  );

  /**
   * Compares the uids, so a check that runs for another thing leaves this button usable.
   */
  protected readonly isWaiting = computed(
    () => this.scenarioConflictService.checkedThingUID() === this.thing().uid,
  );

  protected async deleteThing(): Promise<void> {
    const { uid, thingDefinitionUID } = this.thing();
    // The type uid is derived from the definition uid. The navigation controller is optional and
    // may be undefined here.
    const hasBegun = await this.thingDeletionService.delete(uid, {
      navigationController: this.navigationController(),
      thingTypeUID: thingDefinitionUIDToThingTypeUID(thingDefinitionUID),
    });
    // The component can be gone by the time the promise settles, and Angular throws when an output
    // of a destroyed component emits. When the deletion has begun, nothing is emitted.
    if (!hasBegun && !this.destroyRef.destroyed) this.onCannotDelete.emit();
  }

  protected navigateToGateway(): void {
    // Just changes the place in the app; the thing stays until users remove it at the gateway.
    void this.tabChangeService.navigateToMenuGateway();
  }
}
