import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { SvgIconComponent } from '@hb/base-ui/components';
import { ListViewContentItemComponent } from '@hb/controls';

/** Stands below tasks, and leads to a further one. */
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
    </hbc-list-view-content-item>
  `,
})
export class AddTaskRowComponent {
  /** A translation key. */
  readonly text = input.required<string>();
  readonly iconId = input('plus');
  readonly onClick = output<void>();
}
