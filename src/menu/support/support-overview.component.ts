/*
 * Shows the collected answers as blocks of titled lines and turns them into a ticket. The base
 * class loads the answers, the summary is computed from them, and the blocks are the part of it
 * meant for the user's eyes. Continuing passes the ticket on to the page that sends it.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { StepButtonComponent, StepPageComponent } from '@hb/core/navigation';
import { createTicket } from '@hb/menu/data';
import { SupportFeedbackComponent } from './support-feedback.component';
import { SupportStepBase } from './support-step-base';
import { SupportSummaryService } from './support-summary.service';

/** Everything that the request says, for the user to check before it goes out. */
@Component({
  selector: 'hb-support-overview',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [StepButtonComponent, StepPageComponent],
  template: `
    <hb-step-page heading="SUPPORT.OVERVIEW.HEADING" description="SUPPORT.OVERVIEW.DESCRIPTION">
      @for (block of blocks(); track $index) {
        <dl>
          @for (line of block; track line.title) {
            <dt>{{ line.title }}</dt>
            <dd>{{ line.text }}</dd>
          }
        </dl>
      }
      <hb-step-button
        label="SUPPORT.FINISH"
        [isDisabled]="!summary()"
        (pressed)="navigateToNextStep()"
      />
    </hb-step-page>
  `,
  styles: `
    dl {
      margin: 0;
      padding-block: 16px;
      border-top: 1px solid var(--separator-color);
    }

    dt {
      color: var(--font-color-secondary);
      font-size: 14px;
    }

    dd {
      margin: 0;
      white-space: pre-line;

      + dt {
        margin-top: 12px;
      }
    }
  `,
})
export class SupportOverviewComponent extends SupportStepBase {
  private readonly summaryService = inject(SupportSummaryService);

  /**
   * Undefined until the answers have been read, which keeps the button disabled. As summarize()
   * reads signals, the lines follow changes to the chosen thing too.
   */
  protected readonly summary = computed(() => {
    const data = this.supportData();
    return data && this.summaryService.summarize(data);
  });
  /**
   * Lines marked as ticketOnly are left out here but stay in the summary that the ticket is made
   * from. A block left with no lines goes as well, so no empty list draws its border.
   */
  protected readonly blocks = computed(() => {
    const { background = [], contact = [], detail } = this.summary() ?? {};
    return [contact, detail ? [detail] : [], background]
      .map((lines) => lines.filter(({ ticketOnly }) => !ticketOnly))
      .filter((lines) => lines.length > 0);
  });

  /**
   * Both values exist here: the button waits for the summary, and that needs the data.
   */
  protected navigateToNextStep(): void {
    const ticket = createTicket(this.supportData()!, this.summary()!);
    this.goOn({}, SupportFeedbackComponent, { ticket });
  }
}
