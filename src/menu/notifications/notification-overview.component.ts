import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  OnInit,
  signal,
} from '@angular/core';
import { translate, TranslatePipe } from '@ngx-translate/core';
import { translateIfKey } from '@hb/base-ui/util';
import {
  AlertService,
  ButtonComponent,
  ListViewComponent,
  ListViewContentItemComponent,
  ListViewGroupComponent,
} from '@hb/controls';
import {
  LoadStateComponent,
  PendingSpinnerComponent,
  StatusNavigationComponent,
} from '@hb/core/navigation';
import { ErrorToastService } from '@hb/core/toasts';
import { type NotificationRecord, NotificationService } from '@hb/menu/data';
import { EndlessColumnComponent } from '../endless-column.component';
import { groupNotifications } from './notification-groups';
import { NotificationIconComponent } from './notification-icon.component';
import { NotificationSettingsComponent } from './notification-settings.component';

const NUMBER_TO_LOAD = 20;
const ERROR_MESSAGE = 'NOTIFICATION_OVERVIEW.ERROR_MESSAGE';

/** What the home has told its users, by day. Older messages come with scrolling. */
@Component({
  selector: 'hb-notification-overview',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    ButtonComponent,
    EndlessColumnComponent,
    ListViewComponent,
    ListViewContentItemComponent,
    ListViewGroupComponent,
    LoadStateComponent,
    NotificationIconComponent,
    PendingSpinnerComponent,
    TranslatePipe,
  ],
  templateUrl: './notification-overview.component.html',
  styles: `
    hb-pending-spinner {
      margin: auto;
    }
  `,
})
export class NotificationOverviewComponent extends StatusNavigationComponent implements OnInit {
  private readonly alertService = inject(AlertService);
  private readonly errorToastService = inject(ErrorToastService);
  private readonly notificationService = inject(NotificationService);

  override readonly title = translate('NOTIFICATION_OVERVIEW.TITLE');

  protected readonly isLoading = signal(true);
  protected readonly hasEnded = signal(false);
  private readonly notifications = signal<readonly NotificationRecord[]>([]);
  protected readonly notificationGroups = computed(() =>
    groupNotifications(this.notifications(), (text) => translateIfKey(this.translateService, text)),
  );
  /** Why there is no message to see. */
  protected readonly textKey = computed(() =>
    this.hasEnded() ? 'NOTIFICATION_OVERVIEW.EMPTY_MESSAGE' : ERROR_MESSAGE,
  );
  private startOfNotificationToLoad = 0;

  ngOnInit(): void {
    this.loadNotifications();
  }

  protected loadNextNotifications(): void {
    // When not even the first ones came, the page has to be opened again.
    if (!this.isLoading() && !this.hasEnded() && this.notifications().length > 0) {
      this.loadNotifications();
    }
  }

  protected onNotificationClicked({ body }: NotificationRecord): void {
    void this.alertService.ask({
      type: 'information',
      title: body?.subject || 'NOTIFICATION_OVERVIEW.MODAL.DEFAULT_TITLE',
      message: body?.message ?? '',
      confirm: 'NOTIFICATION_OVERVIEW.MODAL.CLOSE',
    });
  }

  protected onNotificationSettingsClicked(): void {
    void this.navigationController?.pushComponent(NotificationSettingsComponent, {}, true);
  }

  private loadNotifications(): void {
    this.isLoading.set(true);
    this.subscriptions.push(
      this.notificationService
        .loadNotifications(this.startOfNotificationToLoad, NUMBER_TO_LOAD)
        .subscribe({
          next: (page) => this.add(page),
          error: () => {
            this.isLoading.set(false);
            if (this.notifications().length === 0) return;
            this.errorToastService.showTexts(
              'NOTIFICATION_OVERVIEW.ERROR_TITLE',
              ERROR_MESSAGE,
              3000,
            );
          },
        }),
    );
  }

  private add(page: readonly NotificationRecord[]): void {
    this.startOfNotificationToLoad += NUMBER_TO_LOAD;
    this.isLoading.set(false);
    this.hasEnded.set(page.length === 0);
    // A message that came meanwhile has pushed a known one onto this page.
    const known = new Set(this.notifications().map((notification) => JSON.stringify(notification)));
    const added = page.filter((notification) => !known.has(JSON.stringify(notification)));
    this.notifications.update((notifications) => [...notifications, ...added]);
  }
}
