/*
 * Lists the profile entries and offers payments only once an address for them has come. On
 * creation the page waits for the user's id in the store, asks the service for the address and
 * turns the answer into a signal. The list is computed from that signal, and a click on the
 * payment entry reads it again to open the address. After a failure the signal stays undefined and
 * the entry hidden.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { catchError, first, of, switchMap, timeout } from 'rxjs';
import { WindowService } from '@hb/base-ui/components';
import { BaseView } from '@hb/base-ui/navigation';
import { filterDefined, Logger, LogLevel } from '@hb/base-ui/util';
import { ColumnComponent, titleBar, WebPageService } from '@hb/core/navigation';
import { ENVIRONMENT } from '@hb/core/settings';
import { StoreService } from '@hb/core/store';
import { MenuEntryId, PaymentService, profileDataMenuGroups } from '@hb/menu/data';
import { isNativeShell } from '@hb/platform';
import { MenuListComponent } from '../list/menu-list.component';

/** What belongs to the user: the account, locations, phones and addresses. */
@Component({
  selector: 'hb-profile-data',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ColumnComponent, MenuListComponent],
  template: `
    <hb-column>
      <hb-menu-list
        [groups]="filteredGroups()"
        [stack]="navigationController"
        (entryWithoutPage)="openPayment()"
      />
    </hb-column>
  `,
})
export class ProfileDataComponent extends BaseView {
  private readonly location = inject(WindowService).nativeWindow.location;
  private readonly paymentService = inject(PaymentService);
  private readonly webPageService = inject(WebPageService);

  override readonly navigationItem = titleBar(this, 'PROFILE_DATA.NAV_TITLE');

  /** Where the user manages payments. Not everybody has something to pay for. */
  private readonly paymentUrl = toSignal(
    inject(StoreService)
      .select(({ app }) => app.user?.uuid)
      .pipe(
        filterDefined(),
        first(),
        switchMap((uuid) => this.paymentService.loadPaymentUrl(uuid)),
        timeout(inject(ENVIRONMENT).globals.gatewayResponseTimeout),
        catchError((error: unknown) => {
          // Any error of the chain arrives here, a failed request as well as a timeout. The time
          // runs from the creation of the page, so the wait for the user's id counts, too.
          const text = 'Timeout while getting profile data.';
          Logger.log(LogLevel.WARNING, 'ProfileDataComponent', text, error);
          // An error let through would be thrown again at each read of the signal and would break
          // the whole list, not just the payment entry.
          return of(undefined);
        }),
      ),
  );

  /**
   * Runs first without an address, so the payment entry is hidden at the start and appears when
   * the signal changes. The other entries pass through unchanged.
   */
  protected readonly filteredGroups = computed(() =>
    profileDataMenuGroups.map((group) => ({
      ...group,
      items: group.items.map((entry) =>
        entry.id === MenuEntryId.PAYMENT ? { ...entry, show: !!this.paymentUrl() } : entry,
      ),
    })),
  );

  /** In a browser the page takes the app's place. On a phone there would be no way back. */
  protected openPayment(): void {
    // The payment entry shows only while there is an address, so the assertion holds when a click
    // on it leads here.
    const url = this.paymentUrl()!;
    if (isNativeShell()) this.webPageService.open(url);
    else this.location.assign(url);
  }
}
