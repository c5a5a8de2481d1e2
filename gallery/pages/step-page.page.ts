/*
 * Shows the step page in four layouts: with two buttons, with progress and a field, as a long
 * form, and as the card of a dialog. Only the first one reacts, for both of its buttons call
 * `work`, which keeps the page busy for a while. The other buttons have no handler.
 */
import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { InputComponent } from '@hb/controls';
import { StepButtonComponent, StepPageComponent } from '@hb/core/navigation';
import { StateComponent } from '../state.component';

/**
 * The selector `:not([isCard])` looks at the attribute in the DOM, which is there because `isCard`
 * is written as a plain attribute. Written as a binding, `[isCard]="true"`, it would leave no
 * attribute, and the card would get the fixed height and the scrolling too. `.window` is
 * positioned so that absolutely placed content inside it stays within the frame.
 */
@Component({
  selector: 'hb-step-page-page',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [InputComponent, StateComponent, StepButtonComponent, StepPageComponent],
  template: `
    <hb-gallery-state
      label="With two buttons; a press on one keeps the page busy for three seconds"
    >
      <hb-step-page
        illustration="foreign-access"
        heading="Wo ist dein Zuhause?"
        description="Dann weiß dein Zuhause, wann die Sonne untergeht."
        [isBusy]="isBusy()"
      >
        <hb-step-button label="Auf der Karte zeigen" (pressed)="work()" />
        <hb-step-button label="Später" [isSecondary]="true" (pressed)="work()" />
      </hb-step-page>
    </hb-gallery-state>
    <hb-gallery-state label="With progress, an animation, a notice and a field">
      <hb-step-page
        illustration="success"
        heading="Seriennummer eingeben"
        description="Sie steht auf der Unterseite."
        notice="Das hat nicht geklappt."
        [progress]="0.4"
      >
        <hbc-input size="hbc-input-large" placeholder="Seriennummer" />
        <hb-step-button label="Weiter" [isDisabled]="true" />
      </hb-step-page>
    </hb-gallery-state>
    <hb-gallery-state label="Long: the buttons stand at the end of the fields">
      <div class="screen">
        <hb-step-page isLong heading="Konto anlegen" [isWarning]="true">
          @for (name of ['Vorname', 'Nachname', 'Straße', 'Ort', 'Land', 'Telefon']; track name) {
            <hbc-input size="hbc-input-large" [placeholder]="name" />
          }
          <hb-step-button label="Registrieren" />
        </hb-step-page>
      </div>
    </hb-gallery-state>
    <hb-gallery-state label="The card of a dialog">
      <div class="window">
        <hb-step-page
          isCard
          hasButtonRow
          illustration="backup-restore"
          heading="Backup wiederherstellen?"
          subheading="03.05.2026, 12:30"
          description="Dein Gateway wird wieder so, wie es damals war."
        >
          <hb-step-button isSecondary label="Abbrechen" />
          <hb-step-button label="Wiederherstellen" />
        </hb-step-page>
      </div>
    </hb-gallery-state>
  `,
  styles: `
    .window {
      position: relative;
      height: 560px;
      background: var(--gradient);
    }

    hb-step-page:not([isCard]),
    .screen {
      height: 560px;
      overflow: auto;
    }
  `,
})
export class StepPagePage {
  protected readonly isBusy = signal(false);

  /**
   * Turns the busy state on at once and returns; the timer turns it off 3000 ms later.
   */
  protected work(): void {
    this.isBusy.set(true);
    // Writing the signal is what refreshes the OnPush view when the timer fires. A plain field
    // would change without the template being checked.
    setTimeout(() => this.isBusy.set(false), 3000);
  }
}
