/*
 * Lets users pick a rough subject and chooses the next step by it. The choice lives in a signal of
 * this page, which the option list reads and writes. Only the step forward hands it to the base
 * class, together with the page that follows.
 */
import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { StepButtonComponent, StepPageComponent } from '@hb/core/navigation';
import { supportCategories, type SupportCategory } from '@hb/menu/data';
import { SupportDetailComponent } from './support-detail.component';
import { SupportOptionsComponent } from './support-options.component';
import { SupportStepBase } from './support-step-base';
import { SupportSubcategoryStepComponent } from './support-subcategory-step.component';

/** What a request for help is about, roughly. */
@Component({
  selector: 'hb-support-category',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [StepButtonComponent, StepPageComponent, SupportOptionsComponent],
  template: `
    <hb-step-page
      heading="SUPPORT.CATEGORY_STEP.HEADING"
      description="SUPPORT.CATEGORY_STEP.DESCRIPTION"
    >
      <hb-support-options
        textPrefix="SUPPORT.CATEGORY."
        [options]="categories"
        [(selected)]="selectedCategory"
      />
      <hb-step-button
        label="SUPPORT.CONTINUE"
        [isDisabled]="!supportData()"
        (pressed)="navigateToNextStep()"
      />
    </hb-step-page>
  `,
})
export class SupportCategoryComponent extends SupportStepBase {
  protected readonly categories = supportCategories;
  /**
   * A subject is chosen from the start, so the button depends on the support data alone.
   */
  protected readonly selectedCategory = signal<SupportCategory>('APP');

  protected navigateToNextStep(): void {
    // "OTHER" skips the finer subjects and goes straight to the free text. Any other choice, such
    // as "APP", passes through the subcategory step first.
    const category = this.selectedCategory();
    this.goOn(
      { category },
      category === 'OTHER' ? SupportDetailComponent : SupportSubcategoryStepComponent,
    );
  }
}
