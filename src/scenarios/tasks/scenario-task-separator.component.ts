import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/** A line between tasks that says how they belong together. */
@Component({
  selector: 'hb-scenario-task-separator',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [TranslatePipe],
  template: `<span>{{ text() | translate }}</span>`,
  host: { '[class.task-separator--second-level]': '!isFirstLevelSeparator()' },
  styles: `
    :host {
      display: flex;
      align-items: center;
      color: var(--font-color-primary);
      font-weight: 600;
      font-size: 14px;

      &::before,
      &::after {
        height: 1px;
        background: var(--separator-color);
        content: '';
      }

      &::before {
        width: 16px;
      }

      &::after {
        flex: 1;
      }
    }

    :host(.task-separator--second-level) {
      color: var(--font-color-secondary);
      font-weight: 400;
    }

    span {
      padding: 8px;
    }
  `,
})
export class ScenarioTaskSeparatorComponent {
  /** A translation key. */
  readonly text = input('');
  /** Between triggers; otherwise between a trigger and its conditions. */
  readonly isFirstLevelSeparator = input(true);
}
