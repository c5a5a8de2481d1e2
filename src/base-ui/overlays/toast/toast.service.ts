import { Injectable, signal, Type } from '@angular/core';
import { NumberUtils } from '@hb/base-ui/util';
import { ToastData, ToastParameters } from './toast-data';

/** In ms, the same as in the styles of the container. */
const SLIDE_DURATION = 300;

interface Toast {
  readonly uid: string;
  readonly component: Type<unknown>;
  readonly parameters: ToastParameters;
  /** Whether the toast slides out. Then it no longer counts. */
  readonly leaving: boolean;
}

/** Shows short notices below the top bar. All containers draw the same toasts. */
@Injectable({ providedIn: 'root' })
export class ToastService {
  private readonly list = signal<readonly Toast[]>([]);
  /** The timers that end the toasts, by uid. */
  private readonly ends = new Map<string, number>();

  /** The toasts, the oldest first. */
  readonly toasts = this.list.asReadonly();

  /**
   * Shows a toast and answers its uid. When one with the same parameters is there already, it
   * answers null, and that toast's time begins anew.
   */
  createToast(component: Type<unknown>, parameters: ToastParameters): string | null {
    const shown = this.list().find(
      (toast) => !toast.leaving && areEqual(toast.parameters, parameters),
    );
    const uid = shown?.uid ?? NumberUtils.uuidv4();
    this.limitLife(uid, parameters.lifeTime);
    if (shown) return null;
    this.list.update((toasts) => [...toasts, { uid, component, parameters, leaving: false }]);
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
    if (uid) this.ends.delete(uid);
    this.list.update((toasts) => toasts.filter((toast) => toast.uid !== uid));
  }

  private limitLife(uid: string, lifeTime?: number): void {
    clearTimeout(this.ends.get(uid));
    if (lifeTime)
      this.ends.set(
        uid,
        window.setTimeout(() => this.hideToastByUid(uid), lifeTime),
      );
  }
}

function areEqual(a: ToastParameters, b: ToastParameters): boolean {
  const fields = Object.keys({ ...a.toast, ...b.toast }) as (keyof ToastData)[];
  return a.lifeTime === b.lifeTime && fields.every((field) => a.toast[field] === b.toast[field]);
}
