/*
 * Shows one switch for animations, which reads its state from a signal of the animated icon
 * service and hands each change back to it. The page keeps no state of its own, so the switch also
 * follows changes made elsewhere, and leaving the page does not undo anything.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AnimatedIconService } from '@hb/base-ui/components';
import { BaseView } from '@hb/base-ui/navigation';
import { ListViewComponent } from '@hb/controls';
import { ColumnComponent, titleBar } from '@hb/core/navigation';
import { ToggleRowComponent } from '../toggle-row.component';

/** A hidden page. What is set here lasts until the app starts again. */
@Component({
  selector: 'hb-settings',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ColumnComponent, ListViewComponent, ToggleRowComponent, TranslatePipe],
  template: `
    <hb-column>
      <hbc-list-view isCard>
        <hb-toggle-row
          [text]="'SETTINGS.TOGGLE_ANIMATIONS_TEXT.DESCRIPTION' | translate"
          [isOn]="animatedIconService.animationsEnabled()"
          (toggled)="animatedIconService.toggleAnimations($event)"
        />
      </hbc-list-view>
    </hb-column>
  `,
})
export class SettingsComponent extends BaseView {
  /**
   * Not private, because the template reads and calls the service directly.
   */
  protected readonly animatedIconService = inject(AnimatedIconService);

  override readonly navigationItem = titleBar(this, 'SETTINGS.TITLE');
}
