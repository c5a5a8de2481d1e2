/*
 * Shows a list of radio buttons and hands the chosen string back through a two-way binding. The
 * parent owns the choice and has to supply one from the start, since the selection is required.
 */
import { ChangeDetectionStrategy, Component, input, model } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import {
  ListViewComponent,
  ListViewContentItemComponent,
  RadiobuttonComponent,
} from '@hb/controls';

/** A few answers of which one is right. */
@Component({
  selector: 'hb-support-options',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ListViewComponent, ListViewContentItemComponent, RadiobuttonComponent, TranslatePipe],
  template: `
    <hbc-list-view>
      @for (option of options(); track option) {
        <hbc-list-view-content-item
          [itemText]="textPrefix() + option | translate"
          [showSeparator]="!$last"
          (onClick)="selected.set(option)"
        >
          <hbc-radiobutton
            [aria-label]="textPrefix() + option | translate"
            [checked]="option === selected()"
          />
        </hbc-list-view-content-item>
      }
    </hbc-list-view>
  `,
})
export class SupportOptionsComponent {
  /**
   * An option is the value, the end of its translation key and what the loop tracks it by, so the
   * strings must differ from one another.
   */
  readonly options = input.required<readonly string[]>();
  /** What the key of each option's text begins with. */
  readonly textPrefix = input.required<string>();
  /**
   * A tap anywhere on the row sets this; the radio button merely reflects it.
   */
  readonly selected = model.required<string>();
}
