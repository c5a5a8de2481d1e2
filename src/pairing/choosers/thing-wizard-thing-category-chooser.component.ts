/*
 * Shows the device categories from the repository in the store, without the one for bridges, and
 * hands the chosen one to the wizard. The wizard type decides the wording of title and subtitle
 * and travels along with the choice as a flag. The list is derived from signals and fills itself
 * once the repository is there.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { SvgIconComponent } from '@hb/base-ui/components';
import { TranslateIfKeyPipe } from '@hb/base-ui/util';
import { ListViewComponent, ListViewContentItemComponent } from '@hb/controls';
import { ColumnComponent } from '@hb/core/navigation';
import { StoreService } from '@hb/core/store';
import { type RepositoryCategory, selectThingRepository, WizardType } from '@hb/pairing/data';
import { ThingWizardStepComponent } from '../wizard/thing-wizard-step.component';

/** Categories whose things nobody chooses: their wizards come before those of things that need them. */
const BRIDGES = 'EXT.THING_BINDING.CATEGORY.BRIDGES';
/**
 * Start of the translation keys; a part such as '.TITLE.MANUAL' is appended.
 */
const TEXT = 'THING_WIZARD_THING_CATEGORY_CHOOSER';

/** The first page of the wizard, with the kinds of devices. */
@Component({
  selector: 'hb-thing-wizard-thing-category-chooser',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    ColumnComponent,
    ListViewComponent,
    ListViewContentItemComponent,
    SvgIconComponent,
    TranslateIfKeyPipe,
  ],
  template: `
    <hb-column>
      <hbc-list-view isCard>
        @for (category of categories(); track category.name) {
          <hbc-list-view-content-item
            [itemText]="category.name | translateIfKey"
            [showSeparator]="!$last"
            (onClick)="onThingCategoryClicked(category)"
          >
            <hbb-svg-icon class="front-content" [id]="getIconId(category)" [size]="32" />
            <hbb-svg-icon id="chevron" [size]="24" />
          </hbc-list-view-content-item>
        }
      </hbc-list-view>
    </hb-column>
  `,
})
export class ThingWizardThingCategoryChooserComponent extends ThingWizardStepComponent {
  private readonly repository = inject(StoreService).signal(selectThingRepository);

  readonly wizardType = input(WizardType.BINDING);

  override readonly title = computed(() => this.text(`${TEXT}.TITLE.${this.kind()}`));
  override readonly defaultSubTitle = computed(() => this.text(`${TEXT}.SUBTITLE.${this.kind()}`));
  override readonly topBarItemsRight = computed(() => []);

  /**
   * Empty as long as the store holds no repository.
   */
  protected readonly categories = computed(
    () => this.repository()?.categories.filter(({ name }) => name !== BRIDGES) ?? [],
  );
  private readonly isInstallationWizard = computed(() => this.wizardType() === WizardType.MANUAL);
  /**
   * Used by title and subtitle further up. That works because a computed runs when it is read, not
   * when the field is initialised.
   */
  private readonly kind = computed(() => (this.isInstallationWizard() ? 'MANUAL' : 'BINDING'));

  /** The file's name, up to its first dot, is the id in the app's icon sheet. */
  protected getIconId({ iconURL = '' }: RepositoryCategory): string {
    // From '/icons/lamp.small.svg' the group takes 'lamp', and the rest of the pattern takes
    // '.small.svg'. Every part may be empty, so exec finds a match in whatever string it gets and
    // the ! holds. A missing URL gives ''.
    return /([^/.]*)[^/]*$/.exec(iconURL)![1];
  }

  protected onThingCategoryClicked(category: RepositoryCategory): void {
    const isInstallationWizard = this.isInstallationWizard();
    // The action carries the category's own fields. The flag is written after them, so it would
    // win over a field of the same name.
    this.onProceederClicked({
      type: 'categorySelected',
      params: { ...category, isInstallationWizard },
    });
  }
}
