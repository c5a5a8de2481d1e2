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
import {
  StepButtonComponent,
  StepPageComponent,
  TabChangeService,
  titleBar,
} from '@hb/core/navigation';
import { TabPage } from '@hb/core/store';
import { ErrorToastService, SuccessToastService } from '@hb/core/toasts';
import { SupportService, type SupportTicket } from '@hb/menu/data';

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
      @if (state() === 'FAILED') {
        <hb-step-button label="SUPPORT.FEEDBACK.RESEND" (pressed)="send()" />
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

  protected readonly state = signal<'SENDING' | 'SUCCESS' | 'FAILED'>('SENDING');
  protected readonly illustrations = {
    SENDING: 'spinner-pending',
    SUCCESS: 'success',
    FAILED: 'fail',
  };
  override readonly navigationItem = titleBar(
    this,
    'SUPPORT.NAV_TITLE',
    () => this.state() !== 'SENDING',
  );

  ngOnInit(): void {
    void this.send();
  }

  /** Once the support has the request, there is nothing to go back to. */
  override navigateBack(): void {
    if (this.state() === 'SUCCESS') this.finish();
    if (this.state() === 'FAILED') super.navigateBack();
  }

  protected async send(): Promise<void> {
    this.state.set('SENDING');
    const hasArrived = await this.supportService.sendTicket(this.ticket());
    const state = hasArrived ? 'SUCCESS' : 'FAILED';
    this.state.set(state);
    if (!this.destroyRef.destroyed) return;
    // Who has left the page meanwhile still wants to know.
    const toastService = hasArrived ? this.successToastService : this.errorToastService;
    const key = `SUPPORT.FEEDBACK.${state}`;
    toastService.showTexts(`${key}.HEADING`, `${key}.DESCRIPTION`);
  }

  protected finish(): void {
    this.supportService.clearSupportData();
    this.tabChangeService.navigateToTab(TabPage.Menu);
  }
}
