/*
 * Adds an open or closed state to a list section and offers it to the screen as a two-way binding.
 * A tap flips it only while the section is expandable, but a screen can still set it directly.
 */
import { ChangeDetectionStrategy, Component, computed, input, model } from '@angular/core';
import { SvgIconComponent } from '@hb/base-ui/components';
import { ListViewGroupComponent } from '../group/list-view-group.component';

/** A section of a list that opens and closes on a tap. */
@Component({
  selector: 'hbc-list-view-accordion-group',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [SvgIconComponent],
  templateUrl: './list-view-accordion-group.component.html',
  styleUrl: './list-view-accordion-group.component.scss',
})
export class ListViewAccordionGroupComponent extends ListViewGroupComponent {
  readonly showSeparator = input(true);
  readonly expanded = model(true);
  readonly expandable = input(true);

  /**
   * With "room" as custom style, an open section gets "room expanded".
   */
  protected readonly accordionStyle = computed(
    () => `${this.customStyle() ?? ''} ${this.expanded() ? 'expanded' : ''}`,
  );

  protected toggleExpanded(event: Event): void {
    // Stops the tap even when the section cannot be toggled, so click listeners further up do not
    // take it as theirs.
    event.stopPropagation();
    if (this.expandable()) this.expanded.update((expanded) => !expanded);
  }
}
