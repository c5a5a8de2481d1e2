/*
 * Asks which item of the given subject is meant, and stores its uid. The field opens a list on a
 * page of its own, whose click handler writes the uid into a signal here; icon and text then
 * follow from looking up that uid. The same page serves all subjects, as keys and answer field
 * depend on the input.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, signal } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { ChoiceFieldComponent } from '@hb/controls';
import { StepButtonComponent, StepPageComponent } from '@hb/core/navigation';
import { subjectFields, type SupportSubject } from '@hb/menu/data';
import { joinLabels } from './choosable-item';
import { ChooseListComponent } from './choose-list.component';
import { SupportSelectionService } from './support-selection.service';
import { SupportStepBase } from './support-step-base';
import { SupportTimePeriodComponent } from './support-time-period.component';

/** Which device, scenario or place a request for help is about. */
@Component({
  selector: 'hb-support-subject',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ChoiceFieldComponent, StepButtonComponent, StepPageComponent, TranslatePipe],
  template: `
    <hb-step-page [heading]="key() + '.HEADING'" [description]="key() + '.DESCRIPTION'">
      <hbc-choice-field
        [iconId]="selectedItem()?.iconId ?? null"
        [label]="titleKey() | translate"
        [value]="selectedText()"
        (onClick)="openList()"
      />
      <hb-step-button
        label="SUPPORT.CONTINUE"
        [isDisabled]="!supportData() || !selectedItem()"
        (pressed)="navigateToNextStep()"
      />
    </hb-step-page>
  `,
})
export class SupportSubjectComponent extends SupportStepBase {
  private readonly selectionService = inject(SupportSelectionService);
  private readonly translateService = inject(TranslateService);

  readonly subject = input.required<SupportSubject>();

  /**
   * Undefined means that nothing has been chosen. The empty string is a valid choice, the entry
   * "other", so tests for truthiness would lose it.
   */
  private readonly selectedUid = signal<string | undefined>(undefined);
  protected readonly key = computed(() => `SUPPORT.SELECT_${this.subject()}`);
  /**
   * For THING this gives SUPPORT.SELECT_THING.THING_TITLE.
   */
  protected readonly titleKey = computed(() => `${this.key()}.${this.subject()}_TITLE`);
  /** Undefined also when it has gone meanwhile. */
  protected readonly selectedItem = computed(() => {
    const uid = this.selectedUid();
    return uid === undefined ? undefined : this.selectionService.find(this.subject(), uid);
  });
  protected readonly selectedText = computed(() =>
    joinLabels(this.selectedItem() ?? { label: '-' }),
  );

  protected openList(): void {
    // The list is a snapshot. Index and item belong together because the handler below looks into
    // the same array that the list page was given, even if the store changes in between.
    const items = this.selectionService.list(this.subject());
    const inputs = {
      navigationTitle: this.translateService.instant('SUPPORT.NAV_TITLE'),
      choosableList: items.map((item) => ({ ...item, selected: item.uid === this.selectedUid() })),
      itemClick: (index: number) => this.selectedUid.set(items[index].uid),
    };
    // The handler just sets the uid; this page does not wait for a result.
    void this.navigationController?.pushComponent(ChooseListComponent, inputs, true);
  }

  /**
   * The button is disabled without loaded answers, because save() would skip the answer without a
   * word and the next page would open all the same.
   */
  protected navigateToNextStep(): void {
    // The subject decides the field, for example thingUid for THING. Uids of other subjects chosen
    // earlier stay in the stored answers.
    const answer = { [subjectFields[this.subject()]]: this.selectedUid() };
    this.goOn(answer, SupportTimePeriodComponent);
  }
}
