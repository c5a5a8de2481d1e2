/*
 * Takes the user's description of the problem and carries it into the request. The stored category
 * and subcategory decide the heading, and a stored text fills the field. Typing changes only a
 * signal of this page. Going on hands the text over, and going back saves it as well if there is
 * any. Without a category the page stays blank.
 */
import { ChangeDetectionStrategy, Component, computed, inject, linkedSignal } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { findText } from '@hb/base-ui/util';
import { TextareaComponent } from '@hb/controls';
import { StepButtonComponent, StepPageComponent } from '@hb/core/navigation';
import { SupportOverviewComponent } from './support-overview.component';
import { SupportStepBase } from './support-step-base';

/** What has happened, in the words of the user. */
@Component({
  selector: 'hb-support-detail',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [StepButtonComponent, StepPageComponent, TextareaComponent, TranslatePipe],
  template: `
    @if (supportData()?.category; as category) {
      <hb-step-page
        isLong
        [heading]="heading()"
        [description]="'SUPPORT.DETAIL.' + category + '.DESCRIPTION'"
      >
        <hbc-textarea
          isRequired
          name="detail-text"
          [aria-label]="heading() | translate"
          [debounce]="0"
          [hasTextLengthCounter]="true"
          [numberRows]="12"
          [textareaContent]="detailText()"
          [textLength]="600"
          (inputChanged)="detailText.set($event)"
        />
        <hb-step-button
          label="SUPPORT.CONTINUE"
          [isDisabled]="!detailText().trim()"
          (pressed)="navigateToNextStep()"
        />
      </hb-step-page>
    }
  `,
})
export class SupportDetailComponent extends SupportStepBase {
  private readonly translateService = inject(TranslateService);

  /**
   * This step in between keeps what is being typed. When other support data changes, the computed
   * text is still equal, so the linked signal below is not reset.
   */
  private readonly storedText = computed(() => this.supportData()?.detailText ?? '');
  protected readonly detailText = linkedSignal(() => this.storedText());
  /** Some subjects have a question of their own. */
  protected readonly heading = computed(() => {
    const { category, subCategory } = this.supportData() ?? {};
    // Without a subcategory the key ends in "undefined" and normally finds no text. For "OTHER"
    // the heading is then "SUPPORT.DETAIL.OTHER.HEADING".
    const key = `SUPPORT.DETAIL.${category}.${subCategory}`;
    return findText(this.translateService, key) ? key : `SUPPORT.DETAIL.${category}.HEADING`;
  });

  /** The text survives a look at earlier steps. */
  override navigateBack(): void {
    if (this.detailText()) this.save({ detailText: this.detailText() });
    super.navigateBack();
  }

  /**
   * The button wants more than blanks, but the text goes on as typed, with any spaces around it.
   */
  protected navigateToNextStep(): void {
    this.goOn({ detailText: this.detailText() }, SupportOverviewComponent);
  }
}
