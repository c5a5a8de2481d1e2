import { ChangeDetectionStrategy, Component, input, linkedSignal } from '@angular/core';
import { SvgIconComponent } from '../svg-icon/svg-icon.component';

/** Shows only the start of a long list until it is opened. */
@Component({
  selector: 'hbb-expandable-block',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [SvgIconComponent],
  template: `
    <div class="hbb-expandable-block__list">
      <div class="hbb-expandable-block__clip"><ng-content /></div>
    </div>
    @if (expandable()) {
      <div class="hbb-expandable-block__list-clone"></div>
      <button
        type="button"
        class="hbb-expandable-block__icon-block"
        [attr.aria-expanded]="!collapsed()"
        [attr.aria-label]="label()"
        (click)="toggleExpandList()"
      >
        <hbb-svg-icon id="chevron-small-down" [size]="40" />
      </button>
    }
  `,
  styleUrl: './expandable-block.component.scss',
  host: {
    class: 'hbb-expandable-block',
    '[class.hbb-expandable-block--expandable]': 'expandable()',
    '[class.hbb-expandable-block--collapsed]': 'collapsed()',
  },
})
export class ExpandableBlockComponent {
  /** Whether the list can be collapsed. Usually true when it has more than a few rows. */
  readonly expandable = input(false);
  /** What the list holds, for screen readers. */
  readonly label = input.required<string>();

  /** A block that becomes expandable starts collapsed. */
  readonly collapsed = linkedSignal(() => this.expandable());

  protected toggleExpandList(): void {
    this.collapsed.update((collapsed) => !collapsed);
  }
}
