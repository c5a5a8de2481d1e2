/*
 * Renders a list of choices and stores the id of the tapped one as the wizard's variable. An
 * entry's own action is sent after that: at once when `continueOnSelect` is set, otherwise when a
 * button of the page emits this field's `inputId` through `inputValueActionSubject`. Both ways
 * read the tapped entry from the same signal, so it has to be set before the action is triggered.
 */
import { ChangeDetectionStrategy, Component, input, signal } from '@angular/core';
import { takeUntilDestroyed, toObservable } from '@angular/core/rxjs-interop';
import { EMPTY, switchMap } from 'rxjs';
import { SvgIconComponent } from '@hb/base-ui/components';
import { NumberUtils, TranslateIfKeyPipe } from '@hb/base-ui/util';
import {
  ListViewComponent,
  ListViewContentItemComponent,
  RadiobuttonComponent,
} from '@hb/controls';
import type { EnumListEntry } from '@hb/pairing/data';
import { ThingWizardInputBaseComponent } from './thing-wizard-input-base.component';

/** One of a few choices, each of which can lead on in its own way. */
@Component({
  selector: 'hb-thing-wizard-input-enum-list',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    ListViewComponent,
    ListViewContentItemComponent,
    RadiobuttonComponent,
    SvgIconComponent,
    TranslateIfKeyPipe,
  ],
  template: `
    <hbc-list-view breakLine>
      @for (entry of entries(); track entry.id) {
        <hbc-list-view-content-item
          [itemText]="entry.label | translateIfKey"
          [selected]="continueOnSelect() ? undefined : entry === selectedEntry()"
          (onClick)="onEntrySelect(entry)"
        >
          @if (entry.iconId) {
            <hbb-svg-icon class="front-content" [id]="entry.iconId" [size]="32" />
          }
          @if (continueOnSelect()) {
            <hbb-svg-icon class="back-content" id="chevron" [size]="24" />
          } @else {
            <hbc-radiobutton
              class="back-content"
              [aria-label]="entry.label | translateIfKey"
              [groupName]="groupName"
              [checked]="entry === selectedEntry()"
            />
          }
        </hbc-list-view-content-item>
      }
    </hbc-list-view>
  `,
})
export class ThingWizardInputEnumListComponent extends ThingWizardInputBaseComponent {
  readonly entries = input<readonly EnumListEntry[]>([]);
  /** A tap runs the entry's own action at once. */
  readonly continueOnSelect = input(false);

  /**
   * Null until the first tap. The template compares it by identity, so it has to hold an object
   * out of `entries` and not a copy.
   */
  protected readonly selectedEntry = signal<EnumListEntry | null>(null);
  protected readonly groupName = NumberUtils.uuidv4();

  constructor() {
    super();
    // `toObservable` and `takeUntilDestroyed` need the injection context of the constructor. When
    // the page hands over another subject, `switchMap` leaves the former one, and null means that
    // there is nothing to listen to.
    toObservable(this.inputValueActionSubject)
      .pipe(
        switchMap((inputIds) => inputIds ?? EMPTY),
        takeUntilDestroyed(),
      )
      .subscribe((inputId) => {
        // The subject can carry the ids of other fields too, and those must not run the action of
        // this one.
        if (inputId === this.inputId()) this.triggerInputValueAction();
      });
  }

  /**
   * Nothing is reported before the first tap, so the page learns that the field is valid only from
   * here. The variable is sent before the action, so that whatever the action leads to comes after
   * the saved value.
   */
  protected onEntrySelect(entry: EnumListEntry): void {
    this.saveInput(entry.id);
    this.selectedEntry.set(entry);
    this.validChange(true);
    if (this.continueOnSelect()) this.triggerInputValueAction();
  }

  private triggerInputValueAction(): void {
    // Without a tapped entry, or with one that has no action, a press on the page's button sends
    // nothing from here.
    const action = this.selectedEntry()?.action;
    if (action) this.actionService.sendThingWizardAction(action);
  }
}
