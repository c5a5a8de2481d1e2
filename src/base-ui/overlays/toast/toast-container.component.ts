/*
 * Draws the signal that ToastService holds: each entry names a component, which an outlet creates
 * and feeds with the toast's data and uid. When the service swaps an entry for a copy with
 * `leaving` set, tracking by uid keeps the same element, so the leaving class lands on it.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { ComponentOutletDirective } from '@hb/base-ui/navigation';
import { ToastService } from './toast.service';

/** Where toasts slide in, the newest on top. Each navigation stack has one below its top bar. */
@Component({
  selector: 'hbb-toast-container',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ComponentOutletDirective],
  template: `
    <div class="toast-container">
      @for (toast of toasts(); track toast.uid) {
        <div class="toast" [class.toast--leaving]="toast.leaving">
          <div class="toast__slide">
            <ng-container
              [hbbComponentOutlet]="toast.component"
              [hbbComponentOutletInputs]="{ toast: toast.parameters.toast, toastUid: toast.uid }"
            />
          </div>
        </div>
      }
    </div>
  `,
  styleUrl: './toast-container.component.scss',
})
export class ToastContainerComponent {
  /**
   * Read-only here: a toast leaves this list only through the service, after its slide.
   */
  protected readonly toasts = inject(ToastService).toasts;
}
