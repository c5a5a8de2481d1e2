/*
 * Sends the ticket it is given as soon as the page opens, and shows how that went. The state is
 * changed in send() alone: it goes to SENDING, then to one of the three outcomes, and the template
 * derives picture, texts and buttons from it. A failed or unanswered attempt can be repeated from
 * the page. finish() leads to the menu tab and drops the stored answers unless the outcome is in
 * doubt.
 */
import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  inject,
  input,
  OnInit,
  signal,
} from '@angular/core';
import { BaseView } from '@hb/base-ui/navigation';
import { Logger, LogLevel } from '@hb/base-ui/util';
import { mayHaveWorked } from '@hb/core/backend';
import {
  StepButtonComponent,
  StepPageComponent,
  TabChangeService,
  titleBar,
} from '@hb/core/navigation';
import { TabPage } from '@hb/core/store';
import { ErrorToastService, SuccessToastService } from '@hb/core/toasts';
import { SupportService, type SupportTicket } from '@hb/menu/data';

/**
 * The names are also parts of translation keys, such as SUPPORT.FEEDBACK.NO_ANSWER.HEADING, and
 * select the illustration. Renaming one means renaming its texts as well.
 */
type State = 'SENDING' | 'SUCCESS' | 'FAILED' | 'NO_ANSWER';

/** Sends a request for help, and tells whether it has arrived. */
@Component({
  selector: 'hb-support-feedback',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [StepButtonComponent, StepPageComponent],
  template: `
    <hb-step-page
      [illustration]="illustrations[state()]"
      [heading]="'SUPPORT.FEEDBACK.' + state() + '.HEADING'"
      [description]="'SUPPORT.FEEDBACK.' + state() + '.DESCRIPTION'"
    >
      @if (state() === 'FAILED' || state() === 'NO_ANSWER') {
        <hb-step-button
          label="SUPPORT.FEEDBACK.RESEND"
          [isSecondary]="state() === 'NO_ANSWER'"
          (pressed)="send()"
        />
      }
      @if (state() !== 'SENDING') {
        <hb-step-button
          [isSecondary]="state() === 'FAILED'"
          [label]="state() === 'FAILED' ? 'SUPPORT.FEEDBACK.CANCEL' : 'SUPPORT.FEEDBACK.FINISH'"
          (pressed)="finish()"
        />
      }
    </hb-step-page>
  `,
})
export class SupportFeedbackComponent extends BaseView implements OnInit {
  private readonly destroyRef = inject(DestroyRef);
  private readonly errorToastService = inject(ErrorToastService);
  private readonly successToastService = inject(SuccessToastService);
  private readonly supportService = inject(SupportService);
  private readonly tabChangeService = inject(TabChangeService);

  readonly ticket = input.required<SupportTicket>();

  protected readonly state = signal<State>('SENDING');
  protected readonly illustrations = {
    SENDING: 'spinner-pending',
    SUCCESS: 'success',
    FAILED: 'fail',
    NO_ANSWER: 'email',
  };
  override readonly navigationItem = titleBar(
    this,
    'SUPPORT.NAV_TITLE',
    () => this.state() !== 'SENDING',
  );

  /**
   * A required input has no value yet in the constructor, so sending has to wait until here.
   */
  ngOnInit(): void {
    void this.send();
  }

  /** Once the support has the request, there is nothing to go back to. */
  override navigateBack(): void {
    // Going through finish() clears the stored answers too. While the request is on its way, going
    // back does nothing.
    if (this.state() === 'SUCCESS') this.finish();
    else if (this.state() !== 'SENDING') super.navigateBack();
  }

  protected async send(): Promise<void> {
    this.state.set('SENDING');
    const state = await this.supportService.sendTicket(this.ticket()).then(
      () => 'SUCCESS' as const,
      (error: unknown) => {
        // Both handlers return a state, so a refused request does not reject send(), whose callers
        // ignore its promise.
        Logger.log(LogLevel.WARNING, 'SupportFeedbackComponent', 'Not sent for sure:', error);
        return mayHaveWorked(error) ? 'NO_ANSWER' : 'FAILED';
      },
    );
    this.state.set(state);
    // Leaving the page does not stop the request. As long as the page exists, the template shows
    // the outcome and a toast would repeat it.
    if (!this.destroyRef.destroyed) return;
    // Who has left the page meanwhile still wants to know.
    const toastService = state === 'SUCCESS' ? this.successToastService : this.errorToastService;
    // The toast shares the page's texts, for example SUPPORT.FEEDBACK.FAILED.HEADING. NO_ANSWER
    // counts as an error here.
    const key = `SUPPORT.FEEDBACK.${state}`;
    toastService.showTexts(`${key}.HEADING`, `${key}.DESCRIPTION`);
  }

  protected finish(): void {
    // Without an answer, the user may have to send it again one day.
    if (this.state() !== 'NO_ANSWER') this.supportService.clearSupportData();
    this.tabChangeService.navigateToTab(TabPage.Menu);
  }
}
