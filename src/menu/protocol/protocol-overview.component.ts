/*
 * Lists the stored log files by date and lets users switch logging, open a day or delete one. In a
 * browser it shows a hint and asks the service nothing. On a phone it loads the flag and the dates
 * side by side, each into its own signal. The calls to the service run through one wrapper, which
 * logs a failure and shows a toast, and the signals change only after the service has answered.
 */
import { ChangeDetectionStrategy, Component, inject, OnInit, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { BaseView } from '@hb/base-ui/navigation';
import { DateUtils, Logger, LogLevel } from '@hb/base-ui/util';
import {
  ListViewComponent,
  ListViewSwipeItemButtonComponent,
  ListViewSwipeItemComponent,
} from '@hb/controls';
import { ColumnComponent, titleBar } from '@hb/core/navigation';
import { ErrorToastService } from '@hb/core/toasts';
import { isNativeShell } from '@hb/platform';
import { ToggleRowComponent } from '../toggle-row.component';
import { ProtocolDetailComponent } from './protocol-detail.component';
import { ProtocolService } from './protocol.service';

/** The log files of this phone, which help the support to find faults. */
@Component({
  selector: 'hb-protocol-overview',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    ColumnComponent,
    ListViewComponent,
    ListViewSwipeItemButtonComponent,
    ListViewSwipeItemComponent,
    ToggleRowComponent,
    TranslatePipe,
  ],
  template: `
    <hb-column>
      @if (hasLogFiles) {
        <p>{{ 'PROTOCOL_OVERVIEW.PROTOCOL_INFO' | translate }}</p>
        <hbc-list-view isCard>
          <hb-toggle-row
            #row
            [text]="'PROTOCOL_OVERVIEW.PROTOCOL_ACTIVATE' | translate"
            [isOn]="protocolFlag()"
            (toggled)="onToggleProtocol($event, row)"
          />
        </hbc-list-view>
        @if (protocols().length > 0) {
          <hbc-list-view isCard>
            @for (date of protocols(); track date) {
              <hbc-list-view-swipe-item
                [itemText]="formatDate(date)"
                [needPaddingLeft]="true"
                [showSeparator]="!$last"
                (onClick)="onProtocolClicked(date)"
              >
                <hbc-list-view-swipe-item-button
                  buttonStyle="DELETE"
                  iconId="delete"
                  [aria-label]="'PROTOCOL_OVERVIEW.DELETE' | translate"
                  (click)="onProtocolDeleteClicked(date)"
                />
              </hbc-list-view-swipe-item>
            }
          </hbc-list-view>
        }
      } @else {
        <p>{{ 'PROTOCOL_OVERVIEW.ONLY_ON_PHONES' | translate }}</p>
      }
    </hb-column>
  `,
})
export class ProtocolOverviewComponent extends BaseView implements OnInit {
  private readonly errorToastService = inject(ErrorToastService);
  private readonly protocolService = inject(ProtocolService);

  override readonly navigationItem = titleBar(this, 'PROTOCOL_OVERVIEW.NAV_TITLE');

  protected readonly hasLogFiles = isNativeShell();
  /** Whether the app writes into the files. */
  protected readonly protocolFlag = signal(false);
  /** The dates of the log files, such as "2024-05-01". */
  protected readonly protocols = signal<readonly string[]>([]);
  /**
   * Templates reach only members of the class, hence this field. The function is called here
   * without DateUtils before the dot, so it must not depend on its "this".
   */
  protected readonly formatDate = DateUtils.convertIsoToLocalizedDate;

  ngOnInit(): void {
    // In a browser the calls below would fail and bring up toasts about files that cannot exist
    // there.
    if (!this.hasLogFiles) return;
    // Neither load is awaited, so both run at once and a failure of one does not hold up the
    // other.
    void this.attempt('ERROR_TOGGLE', async () =>
      this.protocolFlag.set(await this.protocolService.getLoggerFlag()),
    );
    void this.loadProtocols();
  }

  /**
   * The signal takes the answer of the phone, not the wish. If users want true and the phone
   * answers false or fails, the flag keeps its old false. A signal that keeps its value sends no
   * change through the binding, so the row has to be told directly that the switch was refused.
   */
  protected async onToggleProtocol(wanted: boolean, row: ToggleRowComponent): Promise<void> {
    await this.attempt('ERROR_TOGGLE_SWITCH', async () =>
      this.protocolFlag.set(await this.protocolService.toggleLoggerFlag(wanted)),
    );
    if (this.protocolFlag() !== wanted) row.refuse();
  }

  protected onProtocolClicked(protocolDate: string): void {
    // The key of the object is the name of the detail page's required input. Without a navigation
    // controller nothing happens.
    void this.navigationController?.pushComponent(ProtocolDetailComponent, { protocolDate }, true);
  }

  protected onProtocolDeleteClicked(date: string): void {
    void this.attempt('ERROR_DELETE', async () => {
      // The list is read again only after the phone has deleted the file. If that fails, the step
      // ends here and the list stays as it is. A failure of the second load is caught in
      // loadProtocols and has its own toast, so it is not reported as a failed delete.
      await this.protocolService.deleteLog(date);
      await this.loadProtocols();
    });
  }

  /**
   * Sets the dates only after a good answer, so a failure keeps those already shown.
   */
  private loadProtocols(): Promise<void> {
    return this.attempt('ERROR_ALL_PROTOCOLS', async () =>
      this.protocols.set(await this.protocolService.getAllLogs()),
    );
  }

  /** The name of the texts that tell of a failure is what the log says, too. */
  private async attempt(errorKey: string, step: () => Promise<void>): Promise<void> {
    try {
      await step();
    } catch (error) {
      Logger.log(LogLevel.WARNING, 'ProtocolOverviewComponent', errorKey, error);
      // The key "ERROR_DELETE" leads to the texts under "PROTOCOL_OVERVIEW.ERROR_DELETE". The
      // error is not thrown on, which is why callers can drop the promise.
      this.errorToastService.show(`PROTOCOL_OVERVIEW.${errorKey}`, 3000);
    }
  }
}
