/*
 * Shows text fields in their sizes and states, with passwords, failed checks and a check that
 * follows typing, and fields whose value is chosen elsewhere. Most are set up by attributes alone;
 * the class adds the error styles and one checked text. No output is bound, so the page does not
 * react to input.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { CheckedText, ChoiceFieldComponent, InputComponent, InputErrorStyle } from '@hb/controls';
import { StateComponent } from '../state.component';

/**
 * The sample texts are chosen to fail. The phone number has four letters, so it misses both the
 * minimum of 5 and the pattern of digits and spaces. The long password has 53 characters, fewer
 * than the 60 asked for, and its letters break the pattern as well. The margin rule covers
 * neighbouring hbc-input elements, not the choice fields.
 */
@Component({
  selector: 'hb-input-page',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ChoiceFieldComponent, InputComponent, StateComponent],
  template: `
    <hb-gallery-state label="Empty, filled, disabled">
      <hbc-input size="hbc-input-large" placeholder="Name des Raums" />
      <hbc-input size="hbc-input-large" placeholder="Name des Raums" text="Wohnzimmer" />
      <hbc-input
        size="hbc-input-large"
        placeholder="Name des Raums"
        text="Wohnzimmer"
        [isDisabled]="true"
      />
    </hb-gallery-state>
    <hb-gallery-state label="Password, marked as wrong, failed checks">
      <hbc-input
        size="hbc-input-large"
        placeholder="Passwort"
        type="password"
        text="geheim"
        [showPasswordOption]="true"
      />
      <hbc-input
        size="hbc-input-large"
        placeholder="E-Mail-Adresse"
        text="anna"
        [errorStyle]="errorStyle"
      />
      <hbc-input
        size="hbc-input-large"
        placeholder="Telefonnummer"
        text="Anna"
        [errorStyle]="errorStyle"
        [minLength]="5"
        minLengthErrorMessage="Mindestens 5 Zeichen"
        pattern="[+]?[0-9 ]+"
        patternErrorMessage="Nur Ziffern und Leerzeichen"
      />
    </hb-gallery-state>
    <hb-gallery-state label="Checked once you pause">
      <hbc-input
        size="hbc-input-large"
        placeholder="Name des Raums"
        hint="Kurz, damit er auf eine Karte passt"
        [checkedText]="name"
      />
    </hb-gallery-state>
    <hb-gallery-state label="Chosen on another page">
      <hbc-choice-field label="Raum" value="Wohnzimmer" />
      <hbc-choice-field label="Farbe" value="Rot" colorClass="room-red-background" />
      <hbc-choice-field label="Antwort an" value="anna@example.org" iconId="mail" />
      <hbc-choice-field label="Nichts zu wählen" value="anna@example.org" [hasChoice]="false" />
    </hb-gallery-state>
    <hb-gallery-state label="Medium">
      <hbc-input placeholder="Name des Raums" />
      <hbc-input placeholder="Name des Raums" text="Wohnzimmer" />
      <hbc-input
        placeholder="Passwort"
        type="password"
        text="ein sehr langes Passwort, das nicht in das Feld passt"
        [minLength]="60"
        minLengthErrorMessage="Mindestens 60 Zeichen"
        pattern="[0-9 ]+"
        patternErrorMessage="Nur Ziffern und Leerzeichen"
        [showPasswordOption]="true"
      />
    </hb-gallery-state>
  `,
  styles: `
    hbc-input + hbc-input {
      margin-top: 12px;
    }
  `,
})
export class InputPage {
  /**
   * A template can only reach members of its class, so the import has to be exposed here.
   */
  protected readonly errorStyle = InputErrorStyle;
  /**
   * The check returns true for a valid text and the message otherwise: '' gives the message, 'Bad'
   * gives true. The text is not trimmed, so a single space passes. The object is created once and
   * stays with its field, rather than being made anew in the template.
   */
  protected readonly name = new CheckedText(
    (text) => text !== '' || 'Der Raum braucht einen Namen.',
  );
}
