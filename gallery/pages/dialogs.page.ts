/*
 * Opens three kinds of dialog from a column of buttons: an alert, a list of options and a whole
 * page in a modal. Each entry pairs a label with a function that opens its dialog through a
 * service. What such a call returns is not used by the template, so an answer has no effect on
 * this page.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { ModalContainerComponent, ModalService } from '@hb/base-ui/overlays';
import {
  AlertService,
  ButtonComponent,
  DetailedOptionListModalComponent,
  OutletModalComponent,
} from '@hb/controls';
import { samplePicture } from './sample-picture';

/**
 * The content for the third dialog, with a button that closes the modal around it.
 */
@Component({
  selector: 'hb-page-in-modal',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ButtonComponent],
  template: `
    <h1>Gerät anlernen</h1>
    <hbc-button
      label="Schließen"
      shape="hbc-button--large"
      theme="hbc-button--filled-primary"
      (buttonClicked)="parentModal?.close()"
    />
  `,
  styles: `
    :host {
      display: grid;
      gap: 24px;
      padding: 16px;
    }
  `,
})
class PageInModalComponent {
  /**
   * Left unset here. The optional call in the template makes the button do nothing until a modal
   * has been put in.
   */
  parentModal?: OutletModalComponent;
}

@Component({
  selector: 'hb-dialogs-page',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ButtonComponent, ModalContainerComponent],
  template: `
    @for (dialog of dialogs; track dialog.label) {
      <hbc-button
        shape="hbc-button--large"
        theme="hbc-button--outline-primary"
        [label]="dialog.label"
        (buttonClicked)="dialog.open()"
      />
    }
    <hbb-modal-container />
  `,
})
export class DialogsPage {
  private readonly alertService = inject(AlertService);
  private readonly modalService = inject(ModalService);

  /**
   * The functions read the services only when clicked. Labels are the track keys and must differ.
   */
  protected readonly dialogs = [
    {
      label: 'Alert',
      // The message carries bold markup, unlike the title, so it shows how the alert treats both.
      open: () =>
        this.alertService.ask({
          title: 'Szenario löschen?',
          message: '<b>Guten Morgen</b> wird für alle im Haus gelöscht.',
          type: 'warning',
          cancel: 'Abbrechen',
          confirm: 'Löschen',
        }),
    },
    {
      label: 'List of options',
      open: () => {
        // The cancel handler refers to modal before create has returned. That works because it
        // runs only on a later click, when the constant is set; calling it during create would
        // throw.
        const modal = this.modalService.create(DetailedOptionListModalComponent, {
          title: 'Bild für den Raum',
          detailedOptions: [
            {
              title: 'Foto',
              description: 'Mach ein Foto oder wähle eins von deinem Telefon.',
              iconId: 'camera',
              // Does nothing, as does the callback of the other option: picking one has no result
              // of its own here. The two options show the two ways to give a picture, by icon id
              // and by path.
              callback: () => undefined,
            },
            {
              title: 'Illustration',
              description: 'Nimm eins unserer Bilder.',
              iconPath: samplePicture,
              callback: () => undefined,
            },
          ],
          buttons: [{ caption: 'Abbrechen', handler: () => modal.close() }],
        });
      },
    },
    {
      label: 'Page in a modal',
      // The modal gets the component class, not an instance. Its params are empty because the page
      // declares no inputs.
      open: () =>
        this.modalService.create(OutletModalComponent, {
          componentType: PageInModalComponent,
          params: {},
        }),
    },
  ];
}
