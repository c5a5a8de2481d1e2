/*
 * Lets the user pick a subcategory from those of the category stored before, and chooses the next
 * page by it. Category, heading and options are all derived from the answers that the base class
 * loads, so the page stays blank until they are there.
 */
import { ChangeDetectionStrategy, Component, computed, linkedSignal } from '@angular/core';
import { StepButtonComponent, StepPageComponent } from '@hb/core/navigation';
import { isSupportSubject, supportSubcategories, type SupportSubcategory } from '@hb/menu/data';
import { SupportDetailComponent } from './support-detail.component';
import { SupportOptionsComponent } from './support-options.component';
import { SupportStepBase } from './support-step-base';
import { SupportSubjectComponent } from './support-subject.component';

/** What a request about the app or the contract is about. */
@Component({
  selector: 'hb-support-subcategory-step',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [StepButtonComponent, StepPageComponent, SupportOptionsComponent],
  template: `
    @if (category()) {
      <hb-step-page [heading]="key() + '.HEADING'" [description]="key() + '.DESCRIPTION'">
        <hb-support-options
          textPrefix="SUPPORT.SUBCATEGORY."
          [options]="subcategories()"
          [(selected)]="selectedSubcategory"
        />
        <hb-step-button label="SUPPORT.CONTINUE" (pressed)="navigateToNextStep()" />
      </hb-step-page>
    }
  `,
})
export class SupportSubcategoryStepComponent extends SupportStepBase {
  /**
   * Whatever is not APP is treated as CONTRACT. Undefined means that the answers have not been
   * read yet.
   */
  protected readonly category = computed(() => {
    const data = this.supportData();
    return data && (data.category === 'APP' ? 'APP' : 'CONTRACT');
  });
  protected readonly key = computed(() => `SUPPORT.SUBCATEGORY_${this.category()}`);
  protected readonly subcategories = computed((): readonly SupportSubcategory[] => {
    const category = this.category();
    return category ? supportSubcategories[category] : [];
  });
  /**
   * Starts with the first option and takes the user's choice afterwards. When the page appears
   * again the answers are read anew, but an unchanged category leaves the options and thus the
   * choice alone.
   */
  protected readonly selectedSubcategory = linkedSignal(() => this.subcategories()[0]);

  protected navigateToNextStep(): void {
    const subCategory = this.selectedSubcategory();
    // A subcategory that is itself a subject, such as THING, first asks which one is meant. Others
    // go straight to the details and skip the question about the time.
    if (isSupportSubject(subCategory)) {
      this.goOn({ subCategory }, SupportSubjectComponent, { subject: subCategory });
    } else this.goOn({ subCategory }, SupportDetailComponent);
  }
}
