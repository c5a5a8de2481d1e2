/*
 * Shows the phone or browser in use apart from the other phones that get messages, and opens a
 * detail page for one of them. Two sources load independently: the local device and the list of
 * all recipients, which RecipientList loads and deletes from. The list of other phones waits for
 * both.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { from, map } from 'rxjs';
import { SvgIconComponent } from '@hb/base-ui/components';
import { BaseView } from '@hb/base-ui/navigation';
import {
  ListViewComponent,
  ListViewContentItemComponent,
  ListViewGroupComponent,
  ListViewSwipeItemButtonComponent,
  ListViewSwipeItemComponent,
} from '@hb/controls';
import { ColumnComponent, LoadStateComponent, titleBar } from '@hb/core/navigation';
import { isPhone, type Recipient, UserDeviceService } from '@hb/users/data';
import { RecipientList } from './recipient-list';
import { UserDeviceManagementDetailComponent } from './user-device-management-detail.component';

/** This phone or browser and the others that get messages. Those that are no longer used can go. */
@Component({
  selector: 'hb-user-device-management',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    ColumnComponent,
    ListViewComponent,
    ListViewContentItemComponent,
    ListViewGroupComponent,
    ListViewSwipeItemButtonComponent,
    ListViewSwipeItemComponent,
    LoadStateComponent,
    SvgIconComponent,
    TranslatePipe,
  ],
  templateUrl: './user-device-management.component.html',
  styleUrl: '../deletable-rows.scss',
})
export class UserDeviceManagementComponent extends BaseView {
  override readonly navigationItem = titleBar(this, 'USER_DEVICE_MANAGEMENT.TITLE');

  /**
   * RecipientList calls `inject()`, so it has to be created in a field initializer or the
   * constructor, not in a later method.
   */
  protected readonly list = new RecipientList('USER_DEVICE_MANAGEMENT');
  /** Null for a phone or browser that gets no messages, undefined until that is known. */
  protected readonly userDeviceUsed = toSignal(
    from(inject(UserDeviceService).loadUserDeviceLocal()).pipe(map((device) => device ?? null)),
  );
  protected readonly userDevices = computed(() => {
    const used = this.userDeviceUsed();
    // Without this wait, the phone in use could stand among the others for a moment, where it
    // could be deleted by mistake.
    if (used === undefined) return undefined;
    // Undefined means that the recipients are not loaded, an empty array that there are no other
    // phones. If `used` is null, its uuid is undefined and no phone with a uuid is left out.
    return this.list.content
      .value()
      ?.filter((recipient) => isPhone(recipient) && recipient.uuid !== used?.uuid);
  });

  protected showUsage(userDevice: Recipient): void {
    // The key has to match the required input `userDevice` of the detail page.
    void this.navigationController!.pushComponent(
      UserDeviceManagementDetailComponent,
      { userDevice },
      true,
    );
  }
}
