/*
 * Draws a caption row with a button at its end and passes clicks on that button to the screen,
 * while the rows below come in as content. Without a custom style, the caption row gets a class
 * for the default background. The button holds only an icon, so the caption also serves as its
 * accessible name.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { SvgIconComponent } from '@hb/base-ui/components';
import { ListViewGroupComponent } from '../group/list-view-group.component';

/** A section of a list whose caption ends in an icon to tap. */
@Component({
  selector: 'hbc-list-view-icon-group',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [SvgIconComponent],
  template: `
    <div class="hbc-list-view-icon-group">
      <div
        class="hbc-list-view-icon-group-header {{
          customStyle() || 'hbc-list-view-icon-group--default-background'
        }}"
      >
        <span class="hbc-list-view-icon-group-circle {{ circleStyle() }}">&nbsp;</span>
        <span class="hbc-list-view-icon-group-caption">{{ caption() }}</span>
        <button
          type="button"
          class="hbc-list-view-icon-group-icon"
          [attr.aria-label]="caption()"
          (click)="onIconClick.emit()"
        >
          <hbb-svg-icon [id]="iconId()" [size]="32" />
        </button>
      </div>
      <ng-content />
    </div>
  `,
  styleUrl: './list-view-icon-group.component.scss',
})
export class ListViewIconGroupComponent extends ListViewGroupComponent {
  /**
   * Replaces the inherited input to give it a default: the base leaves the icon out on null, while
   * this template draws the icon element in any case.
   */
  override readonly iconId = input<string | null>('chevron');
  readonly onIconClick = output<void>();
}
