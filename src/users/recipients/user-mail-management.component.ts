/*
 * Lists the e-mail addresses among the recipients, without the user's own, and opens a modal to
 * add another. RecipientList loads the recipients and handles deletion; this class filters them
 * and passes them on. After each try in the modal the list is loaded again, so a new address shows
 * up here without the modal changing the list itself.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { SvgIconComponent } from '@hb/base-ui/components';
import { BaseView } from '@hb/base-ui/navigation';
import { ModalService } from '@hb/base-ui/overlays';
import {
  ButtonComponent,
  ListViewComponent,
  ListViewContentItemComponent,
  ListViewGroupComponent,
  ListViewSwipeItemButtonComponent,
  ListViewSwipeItemComponent,
  outletInputs,
  OutletModalComponent,
} from '@hb/controls';
import { ColumnComponent, ContentStateComponent, titleBar } from '@hb/core/navigation';
import { StoreService } from '@hb/core/store';
import { RecipientChannel } from '@hb/users/data';
import { RecipientList } from './recipient-list';
import { UserMailCreationComponent } from './user-mail-creation.component';

/** The addresses that scenarios can write to: the user's own, and others that come and go. */
@Component({
  selector: 'hb-user-mail-management',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    ButtonComponent,
    ColumnComponent,
    ContentStateComponent,
    ListViewComponent,
    ListViewContentItemComponent,
    ListViewGroupComponent,
    ListViewSwipeItemButtonComponent,
    ListViewSwipeItemComponent,
    SvgIconComponent,
    TranslatePipe,
  ],
  templateUrl: './user-mail-management.component.html',
  styleUrl: '../deletable-rows.scss',
})
export class UserMailManagementComponent extends BaseView {
  private readonly modalService = inject(ModalService);

  override readonly navigationItem = titleBar(this, 'USER_MAIL_MANAGEMENT.TITLE');

  /**
   * The key is the start of the text keys, as in `USER_MAIL_MANAGEMENT.ERROR_TOAST.DELETE`.
   */
  protected readonly list = new RecipientList('USER_MAIL_MANAGEMENT');
  protected readonly userMail = inject(StoreService).signal(
    ({ app }) => app.user?.information?.username,
  );
  protected readonly userMails = computed(() =>
    this.list.content
      .value()
      ?.filter(
        ({ address, channel }) => channel === RecipientChannel.EMAIL && address !== this.userMail(),
      ),
  );

  protected addMail(): void {
    // The modal gets the unfiltered list, so it also rejects the user's own address as already
    // there. It is the list as of now, or an empty one if nothing is loaded.
    const inputs = {
      recipients: this.list.content.value() ?? [],
      onTried: () => void this.list.content.load(),
    };
    this.modalService.create(
      OutletModalComponent,
      outletInputs(UserMailCreationComponent, inputs, { hasNavigation: true }),
    );
  }
}
