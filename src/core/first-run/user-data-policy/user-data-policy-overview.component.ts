/*
 * Shows the privacy statement and, after a short delay, the buttons to decline or accept it.
 * Accepting stays disabled until the statement is loaded and its end has come near. Scrolling and
 * changes of size lead to the same check, so a statement that fits its frame is released without
 * any scrolling. The answers go to two handlers given by whoever opens the modal.
 */
import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  ElementRef,
  inject,
  signal,
  viewChild,
} from '@angular/core';
import { translate, TranslatePipe } from '@ngx-translate/core';
import { ModalViewBase } from '@hb/base-ui/overlays';
import { ButtonComponent } from '@hb/controls';
import { UserDataPolicyContentComponent } from './user-data-policy-content.component';

/**
 * In milliseconds, counted from the creation of the component.
 */
const BUTTONS_DELAY = 500;
/** How close to the end of the statement counts as having read it. */
const NEAR_BOTTOM = 150;

/** The privacy statement with the choice to accept or to decline it. */
@Component({
  selector: 'hb-user-data-policy-overview',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ButtonComponent, TranslatePipe, UserDataPolicyContentComponent],
  template: `
    <div class="hb-user-data-policy-overview">
      <hb-user-data-policy-content
        class="hb-user-data-policy-overview__statement"
        tabindex="0"
        (scroll)="scrolled()"
        (resized)="scrolled()"
      />
      @if (buttonsShown()) {
        <div class="hb-user-data-policy-overview__buttons">
          <hbc-button
            shape="hbc-button--medium"
            theme="hbc-button--outline-secondary"
            [label]="'USER_DATA_POLICY.DECLINE' | translate"
            (buttonClicked)="onDeclineHandler()"
          />
          <hbc-button
            shape="hbc-button--medium"
            theme="hbc-button--filled-primary"
            [label]="'USER_DATA_POLICY.ACCEPT' | translate"
            [isDisabled]="!isNearBottom()"
            (buttonClicked)="onAcceptHandler()"
          />
        </div>
      }
    </div>
  `,
  styleUrl: './user-data-policy-overview.component.scss',
  host: { '[attr.aria-label]': 'name()' },
})
export class UserDataPolicyOverviewComponent extends ModalViewBase {
  /**
   * Both handlers are handed over when the modal is created. This component does not close itself:
   * the handlers have to do that.
   */
  onDeclineHandler!: () => void;
  onAcceptHandler!: () => void;

  protected readonly name = translate('USER_DATA_POLICY.TITLE');
  protected readonly buttonsShown = signal(false);
  /** Stays true when the user scrolls back. */
  protected readonly isNearBottom = signal(false);

  private readonly content = viewChild.required(UserDataPolicyContentComponent);
  /**
   * The same child as above, read as its element, because the statement's host is what scrolls.
   */
  private readonly scrollContainer = viewChild.required(UserDataPolicyContentComponent, {
    read: ElementRef<HTMLElement>,
  });

  constructor() {
    super();
    const timer = setTimeout(() => this.buttonsShown.set(true), BUTTONS_DELAY);
    // The modal may be closed before the delay is over.
    inject(DestroyRef).onDestroy(() => clearTimeout(timer));
  }

  /**
   * Without a statement there is little to scroll, and the position alone would already count as
   * the end. Therefore the content must be there first.
   */
  protected scrolled(): void {
    if (this.content().content.value() && this.isUserNearBottom()) this.isNearBottom.set(true);
  }

  private isUserNearBottom(): boolean {
    const { scrollTop, clientHeight, scrollHeight } = this.scrollContainer().nativeElement;
    // In a frame of 600 pixels, a statement of 2000 is read once scrollTop exceeds 1250. One of
    // 600 passes at 0, since 600 is more than 450.
    return scrollTop + clientHeight > scrollHeight - NEAR_BOTTOM;
  }
}
