/*
 * Draws a card with the facts of a thing and one button, and leaves the action itself to the
 * parent, which hears of a press through buttonClick and reports progress back through isPending.
 * The facts are derived from the thing and the property names that the type lists, and
 * PropertyRowsComponent draws them.
 */
import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { TranslateIfKeyPipe } from '@hb/base-ui/util';
import { ButtonComponent } from '@hb/controls';
import { PendingSpinnerComponent } from '@hb/core/navigation';
import { findPropertyDisplayData, type Thing } from '@hb/things/data';
import { DetailSectionComponent } from './detail-section.component';
import { PropertyRowsComponent } from './property-rows.component';

/** A command or wizard of a device: a button to start it, and the facts that belong to it. */
@Component({
  selector: 'hb-configuration-section',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    ButtonComponent,
    DetailSectionComponent,
    PendingSpinnerComponent,
    PropertyRowsComponent,
    TranslateIfKeyPipe,
  ],
  template: `
    <hb-detail-section [heading]="type().title | translateIfKey">
      <hb-property-rows [properties]="properties()" [isPending]="isDisabled()" />
      <div class="configuration-section__action">
        <hbc-button
          name="change value button"
          shape="hbc-button--medium"
          theme="hbc-button--outline-primary"
          [label]="type().actionTitle | translateIfKey"
          [isDisabled]="isDisabled() || isPending()"
          (buttonClicked)="buttonClick.emit()"
        />
        <hb-pending-spinner [isShown]="isPending()" />
      </div>
    </hb-detail-section>
  `,
  styles: `
    .configuration-section__action {
      position: relative;
      padding-top: 8px;
    }

    hb-pending-spinner {
      position: absolute;
      top: 12px;
      right: 8px;
      pointer-events: none;
    }
  `,
})
export class ConfigurationSectionComponent {
  /**
   * May be missing, for instance while the thing is not loaded. The card then shows its heading
   * and button without facts.
   */
  readonly thing = input<Thing>();
  /** The command or wizard, as the type of the thing describes it. */
  readonly type = input.required<{
    readonly title: string;
    readonly actionTitle: string;
    readonly displayedProperties?: readonly string[];
  }>();
  /**
   * Blocks the button and also puts a spinner on each row of facts, as the template passes it on
   * as their isPending.
   */
  readonly isDisabled = input(false);
  /**
   * Blocks the button too, but shows one spinner beside it and leaves the rows alone.
   */
  readonly isPending = input(false);

  readonly buttonClick = output<void>();

  /**
   * Without a thing, or with a type that names no properties, the list is empty.
   */
  protected readonly properties = computed(() => {
    const thing = this.thing();
    return thing ? findPropertyDisplayData(thing, this.type().displayedProperties ?? []) : [];
  });
}
