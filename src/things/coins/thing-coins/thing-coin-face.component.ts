/*
 * Derives what the shared template of thing coins needs from the coin passed in as `coin`. The
 * coin supplies the thing, its text, image and pending state, and the kinds of marks it allows.
 * This class combines them with permissions, the edit mode and running checks to decide which
 * marks appear. The handlers for the lock and for deletion pass the uid on to services and change
 * nothing here, so the display follows once the thing itself changes.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  ViewEncapsulation,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ClickDebounceDirective, SvgIconComponent } from '@hb/base-ui/components';
import { DashboardService } from '@hb/core/navigation';
import { Permission, UserPermissionService } from '@hb/core/store';
import {
  getItemsOfThing,
  ItemCategory,
  ThingActions,
  ThingService,
  ThingViewConfigService,
} from '@hb/things/data';
import { ScenarioConflictService } from '../../scenario-conflict.service';
import { ThingDeletionService } from '../../thing-deletion.service';
import { injectPicture } from '../inject-picture';
import type { ThingCoinBaseComponent } from './thing-coin-base.component';

const CRITICAL_CHARGE = 20;

/** Draws the coin of a thing, with a ring while it is pending and the marks beside it. */
@Component({
  selector: 'hb-thing-coin-face',
  changeDetection: ChangeDetectionStrategy.OnPush,
  encapsulation: ViewEncapsulation.None,
  imports: [ClickDebounceDirective, SvgIconComponent, TranslatePipe],
  templateUrl: './thing-coin-face.component.html',
  styleUrl: './thing-coin-face.component.scss',
  host: { '[class]': 'coin().block' },
})
export class ThingCoinFaceComponent {
  private readonly permissionService = inject(UserPermissionService);
  private readonly scenarioConflictService = inject(ScenarioConflictService);
  private readonly thingActions = inject(ThingActions);
  private readonly thingDeletionService = inject(ThingDeletionService);
  private readonly thingService = inject(ThingService);
  private readonly viewConfigService = inject(ThingViewConfigService);
  private readonly isEditable = inject(DashboardService).isEditable;

  readonly coin = input.required<ThingCoinBaseComponent>();

  /**
   * Passed as a function because a required input cannot be read while the fields are being set
   * up.
   */
  protected readonly picture = injectPicture(() => this.coin().image());
  /**
   * Undefined until the thing is known. The trim removes the space that is left over when a coin
   * has no text.
   */
  protected readonly label = computed(() => {
    const thing = this.coin().thing();
    return thing && `${this.viewConfigService.getLabelOfThing(thing)} ${this.coin().text()}`.trim();
  });

  /**
   * The ring also shows while this very thing is being checked for conflicts with scenarios,
   * before a change is under way.
   */
  protected readonly isPending = computed(
    () =>
      this.coin().isPending() ||
      this.scenarioConflictService.checkedThingUID() === this.coin().thingCoin().thingUID,
  );
  protected readonly isDeletable = computed(() => this.coin().thing()?.deletable === true);
  protected readonly lockIcon = computed(() => {
    const { marks, thing } = this.coin();
    if (!marks.includes('lock') || !thing()) return null;
    // The icon tells the present state and not what a click would do: open for a thing that may be
    // deleted, closed for one that may not. Each state has its own permission to be seen.
    const [icon, permission] = this.isDeletable()
      ? ['lock-open', Permission.SHOW_THING_LOCK_UNFROZEN]
      : ['lock-closed', Permission.SHOW_THING_LOCK_FROZEN];
    return this.permissionService.hasPermission(permission as Permission) ? icon : null;
  });
  /**
   * Separate from the permissions to see the lock, so a user may see it without being able to
   * change it.
   */
  protected readonly canChangeLock = computed(() =>
    this.permissionService.hasPermission(Permission.CHANGE_THING_DELETABLE),
  );
  /**
   * The coin must allow the mark, the user must be putting things in order, the thing must be
   * unlocked, and the service must permit deletion.
   */
  protected readonly canDelete = computed(
    () =>
      this.coin().marks.includes('delete') &&
      this.coin().showDeleteIcon() &&
      this.isDeletable() &&
      this.thingDeletionService.canDelete(),
  );
  protected readonly hasLowBattery = computed(() => {
    const { marks, showDeleteIcon, thing } = this.coin();
    // The battery mark gives way while things are put in order or the dashboard is edited.
    if (!marks.includes('battery') || showDeleteIcon() || this.isEditable()) return false;
    // One low battery is enough, and a charge of exactly 20 counts. The type check matters because
    // `null <= 20` is true in JavaScript, so an unknown charge would otherwise appear as low.
    return getItemsOfThing(thing(), [ItemCategory.BATTERY])
      .map((item) => this.thingService.getItemValue(item))
      .some((charge) => typeof charge === 'number' && charge <= CRITICAL_CHARGE);
  });

  protected changeLock(event: Event): void {
    // Keeps the click from going on to surrounding elements, where it could also count as a tap on
    // the coin.
    event.stopPropagation();
    const { thingUID } = this.coin().thingCoin();
    // Sends the opposite of the present state, so an unknown thing, which counts as not deletable,
    // would be set to deletable.
    this.thingActions.changeThingDeletable(thingUID, !this.isDeletable());
  }

  protected openDeletion(event: Event): void {
    event.stopPropagation();
    void this.thingDeletionService.delete(this.coin().thingCoin().thingUID);
  }
}
