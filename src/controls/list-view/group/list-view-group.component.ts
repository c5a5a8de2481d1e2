import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { SvgIconComponent } from '@hb/base-ui/components';

/** A section of a list: a caption above its rows. */
@Component({
  selector: 'hbc-list-view-group',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [SvgIconComponent],
  template: `
    <div class="hbc-list-view-group">
      @if (showCaption()) {
        <div class="hbc-list-view-group-header {{ customStyle() }}">
          <span class="hbc-list-view-group-circle {{ circleStyle() }}">&nbsp;</span>
          @if (iconId(); as id) {
            <hbb-svg-icon class="hbc-list-view-group-front-icon" [id]="id" [size]="32" />
          }
          <span class="hbc-list-view-group-caption">
            @if (additionalText()) {
              <span class="hbc-list-view-group-additional-text">{{ additionalText() }}</span>
            }
            <span class="hbc-list-view-group-main-text">{{ caption() }}</span>
          </span>
        </div>
      }
      <ng-content />
    </div>
  `,
  styleUrl: './list-view-group.component.scss',
})
export class ListViewGroupComponent {
  readonly iconId = input<string | null>(null);
  readonly additionalText = input<string | null>();
  readonly caption = input<string | null>();
  /** Looks of the caption row, separated by blanks, such as "room" or "no-border". */
  readonly customStyle = input<string | null>();
  /** Class of the circle before the caption, such as a room colour's. */
  readonly circleStyle = input<string | null>();
  readonly showCaption = input(true);
}
