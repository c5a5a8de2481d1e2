import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { SvgIconComponent } from '@hb/base-ui/components';
import { ListViewContentItemComponent } from '@hb/controls';

/** Stands below tasks, and leads to a further one. With an icon of its own, it leads to the first. */
@Component({
  selector: 'hb-add-task-row',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ListViewContentItemComponent, SvgIconComponent, TranslatePipe],
  template: `
    <hbc-list-view-content-item
      [itemText]="text() | translate"
      [showSeparator]="false"
      (onClick)="onClick.emit()"
    >
      <hbb-svg-icon class="front-content" [id]="iconId()" [size]="32" />
      @if (iconId() !== 'plus') {
        <hbb-svg-icon class="back-content add-task-row__chevron" id="chevron" [size]="24" />
      }
    </hbc-list-view-content-item>
  `,
  styles: `
    .add-task-row__chevron {
      color: var(--functional-color-neutral-40);
    }
  `,
})
export class AddTaskRowComponent {
  /** A translation key. */
  readonly text = input.required<string>();
  readonly iconId = input('plus');
  readonly onClick = output<void>();
}
