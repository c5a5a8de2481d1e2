import { Injectable, signal, Type } from '@angular/core';
import { NumberUtils } from '@hb/base-ui/util';
import { ToastData, ToastParameters } from './toast-data';

/** As long as the sliding in the styles of the container. */
const SLIDE_DURATION = 300;

interface Toast {
  readonly uid: string;
  readonly component: Type<unknown>;
  readonly parameters: ToastParameters;
  /** It slides out, and no longer counts. */
  readonly leaving: boolean;
}

/** Shows short notices below the top bar. All containers draw the same toasts. */
@Injectable({ providedIn: 'root' })
export class ToastService {
  private readonly list = signal<readonly Toast[]>([]);

  /** Oldest first. */
  readonly toasts = this.list.asReadonly();

  /** Answers the new toast's uid, or null when one with the same parameters is on show. */
  createToast(component: Type<unknown>, parameters: ToastParameters): string | null {
    const isShown = this.list().some(
      (toast) => !toast.leaving && areEqual(toast.parameters, parameters),
    );
    if (isShown) return null;
    const uid = NumberUtils.uuidv4();
    this.list.update((toasts) => [...toasts, { uid, component, parameters, leaving: false }]);
    if (parameters.lifeTime) setTimeout(() => this.hideToastByUid(uid), parameters.lifeTime);
    return uid;
  }

  /** Lets the toast slide out. */
  hideToastByUid(uid: string | null): void {
    this.list.update((toasts) =>
      toasts.map((toast) => (toast.uid === uid ? { ...toast, leaving: true } : toast)),
    );
    setTimeout(() => this.removeToastByUid(uid), SLIDE_DURATION);
  }

  /** Ends the toast at once. */
  removeToastByUid(uid: string | null): void {
    this.list.update((toasts) => toasts.filter((toast) => toast.uid !== uid));
  }
}

function areEqual(a: ToastParameters, b: ToastParameters): boolean {
  const fields = Object.keys({ ...a.toast, ...b.toast }) as (keyof ToastData)[];
  return a.lifeTime === b.lifeTime && fields.every((field) => a.toast[field] === b.toast[field]);
}
