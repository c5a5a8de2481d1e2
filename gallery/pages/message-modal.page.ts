/*
 * Shows four message modals directly in the page, without a modal layer: a warning with a title, a
 * plain message with a title, one with a picture in place of the title, and one with text alone.
 * They have two, two, three and one button, so the button area can be seen with each count. No
 * output is bound, so the page itself does nothing on a press.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { MessageModalTemplateComponent } from '@hb/controls';
import { samplePicture } from './sample-picture';

@Component({
  selector: 'hb-message-modal-page',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [MessageModalTemplateComponent],
  template: `
    <hbc-message-modal-template-component
      title="Szenario löschen?"
      type="warning"
      [isContentVisible]="true"
      [buttons]="[{ caption: 'Abbrechen' }, { caption: 'Löschen' }]"
    >
      „Guten Morgen“ wird für alle im Haus gelöscht.
    </hbc-message-modal-template-component>
    <hbc-message-modal-template-component
      title="Es gibt eine neue Version"
      [isContentVisible]="true"
      [buttons]="[{ caption: 'Später' }, { caption: 'Jetzt installieren' }]"
    >
      Das Gateway startet danach neu. Das dauert etwa fünf Minuten.
    </hbc-message-modal-template-component>
    <hbc-message-modal-template-component
      [imageUrl]="picture"
      [isContentVisible]="true"
      [buttons]="[{ caption: 'Foto' }, { caption: 'Illustration' }, { caption: 'Abbrechen' }]"
    >
      Woher soll das Bild kommen?
    </hbc-message-modal-template-component>
    <hbc-message-modal-template-component
      [isContentVisible]="true"
      [buttons]="[{ caption: 'Verstanden' }]"
    >
      Das Gateway ist nicht erreichbar.
    </hbc-message-modal-template-component>
  `,
})
export class MessageModalPage {
  /**
   * The template can read only members of the class, so the imported constant is passed on here.
   */
  protected readonly picture = samplePicture;
}
