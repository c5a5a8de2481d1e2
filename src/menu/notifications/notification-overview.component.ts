/*
 * Loads messages in pages of 20 and shows them grouped by day. Scrolling, a new try and a return
 * to the app put their loads into one queue, which runs them one at a time, since they share the
 * list and the offset of the next page. What a load brings is merged into the list, and the groups
 * follow from that. The flags for loading, failure and end decide whether scrolling may ask for
 * more.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  OnInit,
  signal,
} from '@angular/core';
import { translate, TranslatePipe } from '@ngx-translate/core';
import { concatMap, map, merge, Subject } from 'rxjs';
import { translateIfKey } from '@hb/base-ui/util';
import {
  AlertService,
  ButtonComponent,
  ListViewComponent,
  ListViewContentItemComponent,
  ListViewGroupComponent,
} from '@hb/controls';
import {
  followReturns,
  LoadStateComponent,
  PendingSpinnerComponent,
  StatusNavigationComponent,
} from '@hb/core/navigation';
import { type NotificationRecord, NotificationService } from '@hb/menu/data';
import { EndlessColumnComponent } from '../endless-column.component';
import { groupNotifications } from './notification-groups';
import { NotificationIconComponent } from './notification-icon.component';
import { NotificationSettingsComponent } from './notification-settings.component';
import { toPlainText } from './plain-text';

const NUMBER_TO_LOAD = 20;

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
  private readonly notificationService = inject(NotificationService);

  override readonly title = translate('NOTIFICATION_OVERVIEW.TITLE');

  protected readonly isLoading = signal(true);
  protected readonly hasFailed = signal(false);
  protected readonly hasEnded = signal(false);
  private readonly notifications = signal<readonly NotificationRecord[]>([]);
  protected readonly notificationGroups = computed(() =>
    groupNotifications(this.notifications(), (text) =>
      toPlainText(translateIfKey(this.translateService, text)),
    ),
  );
  /**
   * Grows by a full page with each page taken, 0, 20, 40, and goes back to 20 when the list begins
   * anew.
   */
  private startOfNotificationToLoad = 0;
  private readonly nextPage$ = new Subject<void>();
  /** There may be news, which stand on the first page. */
  private readonly return$ = followReturns();

  ngOnInit(): void {
    // The queue holds functions, not running requests, so the offset is read when a load's turn
    // comes, after earlier ones have moved it.
    const loads$ = merge(
      this.nextPage$.pipe(map(() => () => this.load(this.startOfNotificationToLoad))),
      this.return$.pipe(map(() => () => this.load(0))),
    );
    this.subscriptions.push(loads$.pipe(concatMap((load) => load())).subscribe());
    // Must come after the subscription, for the subject keeps nothing for later subscribers.
    this.loadNotifications();
  }

  protected loadNextNotifications(): void {
    // The offer to try again makes the list longer, which must not count as a wish for more.
    if (!this.isLoading() && !this.hasEnded() && !this.hasFailed()) this.loadNotifications();
  }

  protected onNotificationClicked({ body }: NotificationRecord): void {
    // A subject that holds nothing but markup ends up empty here and gets the default title, too.
    void this.alertService.ask({
      type: 'information',
      title: toPlainText(body?.subject ?? '') || 'NOTIFICATION_OVERVIEW.MODAL.DEFAULT_TITLE',
      message: body?.message ?? '',
      confirm: 'NOTIFICATION_OVERVIEW.MODAL.CLOSE',
    });
  }

  protected onNotificationSettingsClicked(): void {
    void this.navigationController?.pushComponent(NotificationSettingsComponent, {}, true);
  }

  protected loadNotifications(): void {
    this.isLoading.set(true);
    this.hasFailed.set(false);
    this.nextPage$.next();
  }

  private async load(start: number): Promise<void> {
    // Also true for a return before any page has arrived, as both offsets are 0 then; such a load
    // may end the loading state and show the failure.
    const isNextPage = start === this.startOfNotificationToLoad;
    try {
      this.add(await this.notificationService.loadNotifications(start, NUMBER_TO_LOAD), start);
    } catch {
      // Without news, the list stays as it is.
      if (isNextPage) this.hasFailed.set(true);
    }
    if (isNextPage) this.isLoading.set(false);
  }

  private add(page: readonly NotificationRecord[], start: number): void {
    // A message that came meanwhile has pushed a known one onto this page.
    const known = new Set(this.notifications().map((notification) => JSON.stringify(notification)));
    const added = page.filter((notification) => !known.has(JSON.stringify(notification)));
    // When the first page holds nothing known, there may be more news behind it: the list begins anew.
    const isNewList = start === 0 && added.length === page.length;
    // With 'b', 'c', 'd' known, a first page of 'a', 'b' adds 'a' at the end, and the grouping
    // sorts by time later. A first page of 'x', 'y' replaces the whole list.
    this.notifications.update((notifications) => (isNewList ? page : [...notifications, ...added]));
    // News from the first page must not move the offset back, or pages already here would be
    // loaded again.
    if (!isNewList && start < this.startOfNotificationToLoad) return;
    this.startOfNotificationToLoad = start + NUMBER_TO_LOAD;
    this.hasFailed.set(false);
    // A short page does not count as the end; it takes one more request, which finds the empty
    // page.
    this.hasEnded.set(page.length === 0);
  }
}
