/*
 * Shows a switch for each topic and sends what the user changes to the backend. A change is listed
 * as open at once, which moves the switch, and then waits in a queue that it shares with the
 * reloads after a return to the app. When its turn comes, the request runs, the phone's record is
 * updated or loaded again, and the change leaves the list, so the switch falls back on that
 * record.
 */
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { translate } from '@ngx-translate/core';
import { concatMap, Subject } from 'rxjs';
import { Logger, LogLevel, TranslateIfKeyPipe } from '@hb/base-ui/util';
import { ListViewComponent } from '@hb/controls';
import {
  ColumnComponent,
  ContentStateComponent,
  followReturns,
  PageContent,
  StatusNavigationComponent,
} from '@hb/core/navigation';
import { AppActions, StoreService } from '@hb/core/store';
import { ErrorToastService } from '@hb/core/toasts';
import {
  type NotificationTopic,
  type Recipient,
  RecipientService,
  UserDeviceService,
} from '@hb/users/data';
import { ToggleRowComponent } from '../toggle-row.component';

interface TopicChange {
  readonly topicUUID: string;
  readonly value: boolean;
}

const FAILURE = {
  refusal: 'NOTIFICATION_SETTINGS.ERROR_TOAST',
  silence: 'APP.NO_BACKEND_ANSWER',
};

/** What this phone gets messages about. */
@Component({
  selector: 'hb-notification-settings',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    ColumnComponent,
    ContentStateComponent,
    ListViewComponent,
    ToggleRowComponent,
    TranslateIfKeyPipe,
  ],
  template: `
    <hb-column>
      @if (settings().length > 0) {
        <hbc-list-view isCard>
          @for (setting of settings(); track setting.topicUUID) {
            <hb-toggle-row
              #row
              [text]="setting.nameKey | translateIfKey"
              [isOn]="setting.status"
              [showSeparator]="!$last"
              (toggled)="onToggleSetting($event, setting.topicUUID, row)"
            />
          }
        </hbc-list-view>
      } @else {
        <hb-content-state [textKey]="stateText()" [content]="content" />
      }
    </hb-column>
  `,
})
export class NotificationSettingsComponent extends StatusNavigationComponent {
  private readonly appActions = inject(AppActions);
  private readonly errorToastService = inject(ErrorToastService);
  private readonly gatewayUUID = inject(StoreService).getState().app.selectedGateway?.uuid;
  private readonly recipientService = inject(RecipientService);
  private readonly userDeviceService = inject(UserDeviceService);

  override readonly title = translate('NOTIFICATION_SETTINGS.TITLE');
  override readonly defaultSubTitle = translate('NOTIFICATION_SETTINGS.SUBTITLE');

  private readonly userDevice = signal<Recipient | undefined>(undefined);
  private readonly topics = signal<readonly NotificationTopic[]>([]);
  /** What the user has changed and the backend has not answered yet, in that order. */
  private readonly openChanges = signal<readonly TopicChange[]>([]);
  /**
   * With 'on' and then 'off' open for a topic, the later one is shown; false counts as a value
   * here, and just a missing change falls through to the record. Sorting by id keeps the rows in
   * place across loads.
   */
  protected readonly settings = computed(() =>
    this.topics()
      .map(({ nameKey, uuid }) => ({
        topicUUID: uuid,
        nameKey,
        status:
          this.openChanges().findLast(({ topicUUID }) => topicUUID === uuid)?.value ??
          this.isChosen(uuid),
      }))
      .sort((a, b) => (a.topicUUID < b.topicUUID ? -1 : 1)),
  );

  protected readonly content = new PageContent(() => this.load(), logFailure);
  /** Why there are no topics. */
  protected readonly stateText = computed(() => {
    if (this.content.hasFailed()) return 'NOTIFICATION_SETTINGS.ERROR_MESSAGE';
    return this.userDevice()
      ? 'NOTIFICATION_SETTINGS.EMPTY_MESSAGE'
      : 'NOTIFICATION_SETTINGS.NO_RECIPIENT';
  });
  /** Changes of topics are sent one after the other, so that the last one counts. */
  private readonly changes$ = new Subject<() => Promise<void>>();

  constructor() {
    super();
    // Each queued function must catch its own errors, for one rejected promise would end the queue
    // and later changes would not be sent.
    this.changes$.pipe(concatMap((change) => change())).subscribe();
    // Only then, a change that got no answer may show.
    followReturns().subscribe(() =>
      this.changes$.next(async () => void (await this.load().catch(logFailure))),
    );
  }

  /**
   * Completing the subject lets waiting changes run to their end, where ending the subscription
   * would drop them.
   */
  override ngOnDestroy(): void {
    super.ngOnDestroy();
    // What the user has changed is still sent.
    this.changes$.complete();
  }

  protected onToggleSetting(value: boolean, topicUUID: string, row: ToggleRowComponent): void {
    // The id ties a toast to this topic, so a success with another topic leaves it standing.
    const texts = { ...FAILURE, about: topicUUID };
    this.openChanges.update((changes) => [...changes, { topicUUID, value }]);
    this.changes$.next(async () => {
      // Undefined on success and an object on failure, so even a thrown undefined counts as a
      // failure.
      const failure = await this.changeTopic(value, topicUUID).catch((error: unknown) => {
        const text = 'Could not change a topic:';
        Logger.log(LogLevel.ERROR, 'NotificationSettingsComponent', text, error);
        return { error };
      });
      // After a failure, the backend tells whether only its answer got lost.
      if (failure || this.openChanges().length === 1) await this.load().catch(logFailure);
      // Changes are listed and queued in the same order, so the first is the one just handled. It
      // goes after the record is up to date, or the switch would jump back for a moment.
      this.openChanges.update(([, ...later]) => later);
      // When the reload fails as well, the old record still stands, and a change that differs from
      // it counts as refused.
      if (failure && this.isChosen(topicUUID) !== value) {
        row.refuse();
        this.errorToastService.showFailure(failure.error, texts);
      } else this.errorToastService.withdrawFailure(texts);
    });
  }

  private async changeTopic(value: boolean, topicUUID: string): Promise<void> {
    const { recipientService } = this;
    // A device is there whenever a switch is, for the load sets it before the topics.
    const device = this.userDevice()!;
    await (value
      ? recipientService.subscribeTopic(topicUUID, device)
      : recipientService.unsubscribeTopic(topicUUID, device));
    // Taking the id out first keeps it from standing twice: 'a', 'b' with 'b' switched on stays
    // 'a', 'b', and with 'b' switched off becomes 'a'.
    const others = device.topics?.filter((uuid) => uuid !== topicUUID) ?? [];
    this.userDevice.set({ ...device, topics: value ? [...others, topicUUID] : others });
  }

  private isChosen(topicUUID: string): boolean {
    return !!this.userDevice()?.topics?.includes(topicUUID);
  }

  /** This phone keeps a record of its topics, too, but what the backend has is what counts. */
  private async load(): Promise<readonly NotificationTopic[]> {
    const stored = await this.userDeviceService.loadUserDeviceLocal();
    // Whoever skips the registration of this phone is asked again at the next start.
    if (!stored) return [];
    // If either request fails, this throws before anything is set, and the page keeps the device
    // and topics it had.
    const [recipients, topics] = await Promise.all([
      this.recipientService.loadAllRecipients(),
      this.recipientService.loadAllTopics(this.gatewayUUID ?? ''),
    ]);
    const device = recipients.find(({ uuid }) => uuid === stored.uuid);
    if (device) {
      // When it cannot be stored, the next start brings it up to date.
      this.userDeviceService.saveUserDeviceLocal(device).catch(() => undefined);
      this.appActions.updateUserDevice(device);
    }
    // A phone that the backend does not list keeps its stored record.
    this.userDevice.set(device ?? stored);
    this.topics.set(topics);
    return topics;
  }
}

function logFailure(error: unknown): void {
  const text = 'Could not initialize notification settings.';
  Logger.log(LogLevel.WARNING, 'NotificationSettingsComponent', text, error);
}
