import { computed, Directive, inject, input } from '@angular/core';
import { SecondTapService } from '@hb/base-ui/util';
import { ToastData, ToastStyle } from './toast-data';
import { ToastService } from './toast.service';

/** The base of all toasts. A tap anywhere on them closes them. */
@Directive({ host: { '[attr.role]': 'role()', '(click)': 'hide()' } })
export abstract class ToastBase {
  readonly toast = input.required<ToastData>();
  readonly toastUid = input.required<string>();

  /** An error interrupts what a screen reader is saying, a notice waits for its turn. */
  protected readonly role = computed(() =>
    this.toast().styleClass === ToastStyle.ERROR ? 'alert' : 'status',
  );

  private readonly secondTaps = inject(SecondTapService);
  private readonly toastService = inject(ToastService);

  hide(): void {
    this.secondTaps.shieldTappedPlace();
    this.toastService.hideToastByUid(this.toastUid());
  }
}
