/*
 * Shows toasts of three kinds in a container on the page. The constructor creates an interactive
 * one, one with a picture, and one for each style, all without a life time. A button adds an error
 * toast with a life time of 3000 ms. The page only talks to the toast service and keeps no list of
 * its own.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import {
  DefaultToastComponent,
  IconToastComponent,
  InteractiveToastComponent,
  ToastContainerComponent,
  ToastService,
  ToastStyle,
} from '@hb/base-ui/overlays';
import { StateComponent } from '../state.component';
import { samplePicture } from './sample-picture';

@Component({
  selector: 'hb-toasts-page',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [StateComponent, ToastContainerComponent],
  template: `
    <hb-gallery-state label="All styles stay here until tapped">
      <hbb-toast-container />
      <p class="page">Die Meldungen liegen über der Seite.</p>
    </hb-gallery-state>
    <hb-gallery-state label="For three seconds">
      <button type="button" class="link" (click)="showError()">Show an error</button>
    </hb-gallery-state>
  `,
  styles: `
    .page {
      padding-top: 340px;
    }

    .link {
      min-height: 44px;
      color: var(--brand-color-primary);
    }
  `,
})
export class ToastsPage {
  private readonly toastService = inject(ToastService);

  constructor() {
    const text = 'Die Heizung im Bad wärmt bis 22:00 Uhr.';
    this.toastService.createToast(InteractiveToastComponent, {
      toast: {
        icon: 'scenario',
        title: 'Neu hier? Tippe für einen Rundgang.',
        text: 'Er dauert eine Minute.',
        styleClass: ToastStyle.BRIGHT,
        interactiveIcon: 'close-frameless',
        interactiveLabel: 'Schließen',
        // The toast gets a callback that does nothing, so tapping it starts no tour here.
        callback: () => undefined,
      },
    });
    // The icon is a picture here, where the other toasts give the name of an icon.
    this.toastService.createToast(DefaultToastComponent, {
      toast: { icon: samplePicture, title: 'Neues Bild', text, styleClass: ToastStyle.BRIGHT },
    });
    // Goes over the values of `ToastStyle`, so a newly added style appears without a change to
    // this page.
    for (const styleClass of Object.values(ToastStyle)) {
      this.toastService.createToast(IconToastComponent, {
        toast: { icon: 'additional-information', title: 'Gespeichert', text, styleClass },
      });
    }
  }

  /**
   * `lifeTime` stands beside `toast`, not inside it. This toast has a title but no text.
   */
  protected showError(): void {
    this.toastService.createToast(IconToastComponent, {
      toast: { icon: 'warning-2', title: 'Keine Verbindung', styleClass: ToastStyle.ERROR },
      lifeTime: 3000,
    });
  }
}
