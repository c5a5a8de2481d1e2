import { afterNextRender, ChangeDetectionStrategy, Component, input, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ActionBarComponent, ButtonComponent, MessageModalBase } from '@hb/controls';

export type ImageSource = 'camera' | 'album' | 'none';

/** How long the bar takes to slide out, in ms. */
const CLOSING_TIME = 300;

/** Asks where a new picture comes from. `ImageSelectorService` opens it. */
@Component({
  selector: 'hb-image-selector',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ActionBarComponent, ButtonComponent, TranslatePipe],
  template: `
    <hbc-action-bar
      modal
      overlayExit
      [aria-label]="'IMAGE_SELECTOR.TITLE' | translate"
      [visible]="photoActionBarVisible()"
      (onHide)="hidePhotoActionBar()"
    >
      <div class="image-selector">
        <hbc-button
          name="action-bar-image_take-image"
          shape="hbc-button--large"
          theme="hbc-button--filled-primary"
          [label]="'THING_DETAILS.IMAGE_FROM_CAMERA' | translate"
          (buttonClicked)="onSelect('camera')"
        />
        <hbc-button
          name="action-bar-image_select-image"
          shape="hbc-button--large"
          theme="hbc-button--filled-primary"
          [label]="'THING_DETAILS.IMAGE_FROM_PHOTO_ALBUM' | translate"
          (buttonClicked)="onSelect('album')"
        />
        @if (canDelete()) {
          <hbc-button
            name="action-bar-image_delete-image"
            shape="hbc-button--large"
            theme="hbc-button--filled-primary"
            [label]="'THING_DETAILS.DELETE_IMAGE' | translate"
            (buttonClicked)="onSelect('none')"
          />
        }
      </div>
    </hbc-action-bar>
  `,
  styles: `
    .image-selector {
      display: grid;
      gap: 16px;
      max-width: 480px;
      margin: 0 auto;
      padding: 16px;
    }
  `,
})
export class ImageSelectorComponent extends MessageModalBase {
  readonly canDelete = input(false);
  onSelect!: (source: ImageSource) => void;

  /** Whether the bar is in view. It slides in once the dialog is drawn. */
  protected readonly photoActionBarVisible = signal(false);

  constructor() {
    super();
    afterNextRender(() => this.photoActionBarVisible.set(true));
  }

  protected hidePhotoActionBar(): void {
    this.photoActionBarVisible.set(false);
    setTimeout(() => this.close(), CLOSING_TIME);
  }
}
