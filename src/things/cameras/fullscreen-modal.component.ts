import {
  ChangeDetectionStrategy,
  Component,
  inject,
  input,
  OnDestroy,
  OnInit,
  type Type,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { OrientationService, ScreenOrientation, SvgIconComponent } from '@hb/base-ui/components';
import { type Bindings, ComponentOutletDirective } from '@hb/base-ui/navigation';
import { ButtonComponent, MessageModalBase } from '@hb/controls';

/** Gives the view of a camera the whole screen, on a phone held sideways. */
@Component({
  selector: 'hb-camera-fullscreen-modal',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ButtonComponent, ComponentOutletDirective, SvgIconComponent, TranslatePipe],
  template: `
    <ng-container [hbbComponentOutlet]="view()" [hbbComponentOutletInputs]="viewInputs()" />
    <hbc-button
      data-way-out
      class="camera-fullscreen-modal__close"
      [aria-label]="'THING_ITEM_CONTROL.CLOSE_FULLSCREEN' | translate"
      (buttonClicked)="closeModal()"
    >
      <hbb-svg-icon id="fullscreen-close" [size]="40" />
    </hbc-button>
  `,
  styles: `
    :host {
      background: black;
    }

    .camera-fullscreen-modal__close {
      position: absolute;
      right: max(16px, env(safe-area-inset-right));
      bottom: max(16px, env(safe-area-inset-bottom));
      color: white;
    }
  `,
  host: { '(document:fullscreenchange)': 'followBrowser()' },
})
export class CameraFullscreenModalComponent extends MessageModalBase implements OnInit, OnDestroy {
  private readonly orientationService = inject(OrientationService);

  readonly view = input.required<Type<unknown>>();
  readonly viewInputs = input.required<Bindings>();
  closeModal!: () => void;
  private change?: Promise<void>;

  ngOnInit(): void {
    this.orientationService.lock(ScreenOrientation.LANDSCAPE);
    // Not every browser can fill the screen. The dialog fills at least the window.
    this.change = document.documentElement.requestFullscreen?.().catch(() => undefined);
  }

  override ngOnDestroy(): void {
    super.ngOnDestroy();
    this.orientationService.lockDefaultOrientation();
    // The user may close the view before the browser has filled the screen: leave it after that.
    void this.change?.then(() => document.fullscreenElement && document.exitFullscreen());
  }

  /** The user may leave the full screen by the browser's own means. */
  protected followBrowser(): void {
    if (!document.fullscreenElement) this.closeModal();
  }
}
