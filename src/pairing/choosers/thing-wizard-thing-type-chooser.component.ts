/*
 * Lists the device types of the chosen category and reports the one that is clicked. Pictures are
 * looked up separately and fill in as they arrive, so the rows do not wait for them. A click takes
 * one of two ways: the installation help sends an action through a throttled stream, while the
 * pairing wizard remembers the row for its spinner and proceeds.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, signal } from '@angular/core';
import { takeUntilDestroyed, toObservable, toSignal } from '@angular/core/rxjs-interop';
import {
  combineLatest,
  from,
  type Observable,
  of,
  startWith,
  Subject,
  switchMap,
  throttleTime,
} from 'rxjs';
import { SvgIconComponent } from '@hb/base-ui/components';
import { SECOND_TAP_MS, TranslateIfKeyPipe } from '@hb/base-ui/util';
import { ListViewComponent, ListViewContentItemComponent } from '@hb/controls';
import { ColumnComponent, PendingSpinnerComponent } from '@hb/core/navigation';
import {
  type RepositoryCategory,
  type RepositoryThingType,
  WizardResources,
  WizardType,
} from '@hb/pairing/data';
import { ThingWizardStepComponent } from '../wizard/thing-wizard-step.component';

/** The second page of the wizard, with the devices of one kind. In the help they open support pages. */
@Component({
  selector: 'hb-thing-wizard-thing-type-chooser',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    ColumnComponent,
    ListViewComponent,
    ListViewContentItemComponent,
    PendingSpinnerComponent,
    SvgIconComponent,
    TranslateIfKeyPipe,
  ],
  template: `
    <hb-column>
      <hbc-list-view isCard>
        @for (thingType of thingTypes(); track thingType.uid) {
          <hbc-list-view-content-item
            [itemText]="thingType.name | translateIfKey"
            [showSeparator]="!$last"
            (onClick)="onThingTypeClicked(thingType)"
          >
            <span class="thing-type-chooser__picture front-content">
              @if (imagePathsByTypes()[thingType.uid]; as path) {
                <img alt="" [src]="path" />
              }
            </span>
            @if (isBusy() && thingType.uid === chosenUID()) {
              <hb-pending-spinner [isShown]="true" [size]="24" />
            } @else if (!isInstallationWizard()) {
              <hbb-svg-icon id="chevron" [size]="24" />
            }
          </hbc-list-view-content-item>
        }
      </hbc-list-view>
    </hb-column>
  `,
  styles: `
    .thing-type-chooser__picture {
      display: block;
      width: 56px;
      height: 56px;

      img {
        width: 100%;
        height: 100%;
        object-fit: contain;
      }
    }
  `,
})
export class ThingWizardThingTypeChooserComponent extends ThingWizardStepComponent {
  private readonly wizardResources = inject(WizardResources);

  readonly category = input.required<RepositoryCategory>();
  readonly wizardType = input(WizardType.BINDING);

  /**
   * Decides the title, the chevrons and which way a click takes.
   */
  protected readonly isInstallationWizard = computed(() => this.wizardType() === WizardType.MANUAL);
  override readonly title = computed(() => {
    const kind = this.isInstallationWizard() ? 'MANUAL' : 'BINDING';
    return this.text(`THING_WIZARD_THING_TYPE_CHOOSER.TITLE.${kind}`);
  });
  override readonly defaultSubTitle = computed(() => {
    const { name } = this.category();
    // An empty name is returned as it is and not looked up as a key.
    return name && this.text(name);
  });
  override readonly topBarItemsRight = computed(() => []);

  /**
   * A category without types gives an empty list. When the list changes, the switchMap below drops
   * the lookups that still run for the former one.
   */
  protected readonly thingTypes = computed(() => this.category().thingTypes ?? []);
  /** By the uid of the type. Pictures show one by one, as they are found. */
  protected readonly imagePathsByTypes = toSignal(
    toObservable(this.thingTypes).pipe(
      switchMap((thingTypes) => combineLatest(this.findPictures(thingTypes))),
    ),
    { initialValue: {} as Readonly<Record<string, string>> },
  );
  /** Shows a spinner until the gateway has told what its search needs. */
  protected readonly chosenUID = signal('');
  /** The help stays open, so its rows are not locked, but a double tap must open a page only once. */
  private readonly helpChoices = new Subject<string>();

  constructor() {
    super();
    // The first tap passes at once, and further ones within SECOND_TAP_MS are dropped. The
    // throttle does not compare uids, so a quick tap on another row is dropped too.
    this.helpChoices
      .pipe(throttleTime(SECOND_TAP_MS), takeUntilDestroyed())
      .subscribe((thingTypeUID) =>
        this.sendAction({
          type: 'thingTypeSelected',
          params: { thingTypeUID, isInstallationWizard: true },
        }),
      );
  }

  protected onThingTypeClicked({ uid: thingTypeUID }: RepositoryThingType): void {
    // The help reports through the stream set up in the constructor, which calls sendAction
    // instead of onProceederClicked.
    if (this.isInstallationWizard()) this.helpChoices.next(thingTypeUID);
    else {
      const params = { thingTypeUID, isInstallationWizard: false };
      // Set before proceeding, so that the spinner has its row as soon as isBusy() turns true.
      this.chosenUID.set(thingTypeUID);
      this.onProceederClicked({ type: 'thingTypeSelected', params });
    }
  }

  /**
   * Builds one stream per type, under the type's uid. combineLatest waits for a first value from
   * each of them, which is why a lookup starts with '' and a type without a picture yields ''
   * straight away. One slow picture would otherwise hold back the others.
   */
  private findPictures(
    thingTypes: readonly RepositoryThingType[],
  ): Record<string, Observable<string>> {
    // For a lamp with a URL and a plug without one, the map is first { lamp: '', plug: '' }, then
    // { lamp: path, plug: '' }. The template treats '' as no picture. Uids must differ, since a
    // later entry replaces an earlier one with the same key.
    return Object.fromEntries(
      thingTypes.map(({ uid, imageURL }) => [
        uid,
        imageURL ? from(this.wizardResources.findPicture(imageURL)).pipe(startWith('')) : of(''),
      ]),
    );
  }
}
