/*
 * Opens dialogs through the modal service, from the page and from within a dialog. The page holds
 * the modal container that goes with the service, while the example dialog takes its close method
 * from its base class.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { ModalContainerComponent, ModalService, ModalViewBase } from '@hb/base-ui/overlays';
import { StateComponent } from '../state.component';

@Component({
  selector: 'hb-example-modal',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <h2>{{ title() }}</h2>
    <p>Darunter ist alles andere außer Reichweite.</p>
    <button type="button" (click)="openAnother()">Open another</button>
    <button type="button" (click)="close()">Close</button>
  `,
  styles: `
    :host > * {
      display: block;
    }

    :host {
      flex-direction: column;
      background: var(--surface-color);
    }

    button {
      min-height: 44px;
      color: var(--brand-color-primary);
    }
  `,
})
class ExampleModalComponent extends ModalViewBase {
  /**
   * The default applies when the page opens the dialog without inputs; a nested one passes its own
   * title.
   */
  readonly title = input('Ein Dialog');
  private readonly modalService = inject(ModalService);

  protected openAnother(): void {
    // The dialog creates another of its own class and doesn't close itself first, so dialogs can
    // be stacked as deep as one likes.
    this.modalService.create(ExampleModalComponent, { title: 'Noch ein Dialog' });
  }
}

@Component({
  selector: 'hb-modals-page',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ModalContainerComponent, StateComponent],
  template: `
    <hb-gallery-state label="Modal layer">
      <button type="button" (click)="open()">Open a dialog</button>
    </hb-gallery-state>
    <hbb-modal-container />
  `,
  styles: `
    button {
      min-height: 44px;
      color: var(--brand-color-primary);
    }
  `,
})
export class ModalsPage {
  private readonly modalService = inject(ModalService);

  protected open(): void {
    this.modalService.create(ExampleModalComponent);
  }
}
