/*
 * Lays out buttons in their themes, sizes and circled form, so that they can be compared side by
 * side. The class only supplies the theme names; the template builds the full CSS class names from
 * them and repeats the markup per entry.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { SvgIconComponent } from '@hb/base-ui/components';
import { ButtonComponent } from '@hb/controls';
import { StateComponent } from '../state.component';

/**
 * In the first boxes each theme is drawn twice, enabled and then disabled. Buttons stacked in a
 * box get a top margin from the sibling rule. Inside .row that margin would push the second column
 * down, so .row hbc-button sets it back to 0 and wins because its selector holds a class.
 */
@Component({
  selector: 'hb-button-page',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ButtonComponent, StateComponent, SvgIconComponent],
  template: `
    @for (theme of themes; track theme) {
      <hb-gallery-state [label]="theme">
        <div class="row">
          <hbc-button
            label="Speichern"
            shape="hbc-button--medium"
            [theme]="'hbc-button--' + theme"
          />
          <hbc-button
            label="Speichern"
            shape="hbc-button--medium"
            [theme]="'hbc-button--' + theme"
            [isDisabled]="true"
          />
        </div>
      </hb-gallery-state>
    }
    <hb-gallery-state label="large, medium, small">
      @for (size of ['large', 'medium', 'small']; track size) {
        <hbc-button
          label="Gerät hinzufügen"
          theme="hbc-button--filled-primary"
          [shape]="'hbc-button--' + size"
        />
      }
    </hb-gallery-state>
    <hb-gallery-state label="circled, and without shape and theme">
      <div class="row">
        @for (size of ['large', 'medium', 'small']; track size) {
          <hbc-button
            aria-label="Hinzufügen"
            theme="hbc-button--circled"
            [shape]="'hbc-button--circled-' + size"
          >
            <hbb-svg-icon id="plus" [size]="24" />
          </hbc-button>
        }
        <hbc-button aria-label="Foto aufnehmen"
          ><hbb-svg-icon id="camera" [size]="24"
        /></hbc-button>
      </div>
    </hb-gallery-state>
  `,
  styles: `
    .row {
      display: grid;
      grid-auto-flow: column;
      grid-auto-columns: 1fr;
      align-items: center;
      gap: 16px;
    }

    hbc-button + hbc-button {
      margin-top: 12px;
    }

    .row hbc-button {
      margin: 0;
    }
  `,
})
export class ButtonPage {
  /**
   * These are suffixes, not whole class names: 'outline-primary' becomes
   * 'hbc-button--outline-primary'. They also serve as label and track key, so they have to stay
   * distinct.
   */
  protected readonly themes = [
    'filled-primary',
    'filled-secondary',
    'filled-tertiary',
    'outline-primary',
    'outline-secondary',
    'outline-tertiary',
  ];
}
