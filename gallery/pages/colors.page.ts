/*
 * Lists the colour variables of the theme, each with a swatch and its name, in labelled groups.
 * The class builds the names without the leading dashes, and the template wraps them in var(--…)
 * to paint the swatch.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { StateComponent } from '../state.component';

/**
 * Both ends are included and numbers are padded to two digits: range(1, 19) gives '01' to '19', 19
 * entries. If to is less than from, the list is empty.
 */
const range = (from: number, to: number) =>
  Array.from({ length: to - from + 1 }, (_, index) => `${from + index}`.padStart(2, '0'));

/**
 * In a group with text set, the name itself is written in the colour too; elsewhere the binding is
 * null, which removes the style and lets the name inherit. A name without a matching variable
 * shows a transparent swatch.
 */
@Component({
  selector: 'hb-colors-page',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [StateComponent],
  template: `
    @for (group of groups; track group.label) {
      <hb-gallery-state [label]="group.label">
        @for (name of group.names; track name) {
          <div class="color">
            <span class="swatch" [style.background]="'var(--' + name + ')'"></span>
            <span [style.color]="group.text ? 'var(--' + name + ')' : null">{{ name }}</span>
          </div>
        }
      </hb-gallery-state>
    }
  `,
  styles: `
    .color {
      display: flex;
      gap: 12px;
      align-items: center;
      margin-bottom: 4px;
      font-size: 14px;
    }

    .swatch {
      width: 40px;
      height: 24px;
      border: 1px solid var(--separator-color);
      border-radius: 6px;
    }
  `,
})
export class ColorsPage {
  /**
   * Labels are the track keys of the groups and names those within a group, so both must be unique
   * there. Spreading the string 'abcdefghi' yields nine single letters and thus nine variables,
   * from 'additional-color-a' to 'additional-color-i'.
   */
  protected readonly groups = [
    {
      label: 'Text',
      text: true,
      names: ['primary', 'secondary', 'error'].map((name) => `font-color-${name}`),
    },
    {
      label: 'Icons',
      text: true,
      names: ['normal', 'positive', 'warning', 'error', 'warm', 'cold'].map(
        (name) => `icon-color-${name}`,
      ),
    },
    {
      label: 'Brand and functions',
      names: [
        ...['primary', 'primary-dark', 'primary-light'].map((name) => `brand-color-${name}`),
        ...['error', 'error-light', 'positive'].map((name) => `functional-color-${name}`),
      ],
    },
    {
      label: 'Grounds and neutrals',
      names: [
        'background-color-master',
        'background-color-detail',
        'surface-color',
        'separator-color',
        ...['0', '05', '20', '40', '80', '100'].map((name) => `functional-color-neutral-${name}`),
      ],
    },
    { label: 'Additional', names: [...'abcdefghi'].map((name) => `additional-color-${name}`) },
    { label: 'Rooms', names: range(1, 19).map((name) => `hb-shade-${name}`) },
  ];
}
