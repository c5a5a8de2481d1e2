/*
 * Shows a section with a single button, and a tap on it opens the gallery page of the camera given
 * by `thingUID`. The page is named by a string that goes to ScreenOpener along with
 * MenuRegistryService, so nothing here imports the gallery's class. Of the two navigation inputs,
 * `navigationController` is the stack handed to the opener, while `detailNavigation` is merely
 * passed on to the page.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { NavigationComponent } from '@hb/base-ui/navigation';
import { ButtonComponent } from '@hb/controls';
import { MenuRegistryService, ScreenOpener } from '@hb/core/registry';
import { DetailSectionComponent } from '../../sections/detail-section.component';

/** Leads from the page of a camera to the pictures that it has stored. */
@Component({
  selector: 'hb-thing-detail-gallery',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ButtonComponent, DetailSectionComponent, TranslatePipe],
  template: `
    <hb-detail-section [heading]="'THING_DETAILS.GALLERIES' | translate">
      <hbc-button
        name="openGalleryButton"
        shape="hbc-button--medium"
        theme="hbc-button--outline-primary"
        [label]="'THING_ITEM_CONTROL.TO_IMAGE_GALLERY' | translate"
        (buttonClicked)="openGallery()"
      />
    </hb-detail-section>
  `,
})
export class ThingDetailGalleryComponent {
  private readonly screenOpener = inject(ScreenOpener);

  readonly thingUID = input.required<string>();
  readonly navigationController = input<NavigationComponent>();
  readonly detailNavigation = input<NavigationComponent | null>(null);

  /**
   * The keys of `inputs` match inputs of ThingImageGalleryComponent and have to be renamed
   * together with them.
   */
  protected openGallery(): void {
    const inputs = { thingUID: this.thingUID(), detailNavigation: this.detailNavigation() };
    const stack = this.navigationController();
    void this.screenOpener.openPage(
      stack,
      MenuRegistryService,
      'ThingImageGalleryComponent',
      inputs,
    );
  }
}
