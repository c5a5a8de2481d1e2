import {
  afterNextRender,
  ComponentRef,
  inject,
  Injectable,
  Type,
  ViewContainerRef,
} from '@angular/core';
import {
  Bindings,
  GenericComponentService,
  hostElement,
  InputsOf,
  OpenModals,
  setInputs,
} from '@hb/base-ui/navigation';
import { Logger, LogLevel } from '@hb/base-ui/util';
import { BehaviorSubject, Observable } from 'rxjs';
import { type Dialog, DialogStackService } from './dialog-stack.service';

const NO_CONTAINER =
  'could not find the modal container. please make sure that ' +
  '<hbb-modal-container></hbb-modal-container> is somewhere present in your DOM.';

const FIRST_LEVEL = 1000;
const FIRST_PRIORITY_LEVEL = 1_000_000;

/** An open modal: the component, which its opener can change and close. */
export type Modal<T> = T & {
  /** Closes the modal. Later calls do nothing. */
  destroy(): void;
  update(inputs: InputsOf<T>): void;
};

interface OpenModal {
  readonly ref: ComponentRef<unknown>;
  readonly dialog: Dialog;
  readonly onClosed?: () => void;
}

/** Opens every dialog of the app in one layer that lies over all else. */
@Injectable({ providedIn: 'root' })
export class ModalService {
  private readonly genericComponents = inject(GenericComponentService);
  private readonly openModals = inject(OpenModals);
  private readonly stackCount$ = new BehaviorSubject(0);
  private readonly dialogStack = inject(DialogStackService);
  private container?: ViewContainerRef;
  private modals: readonly OpenModal[] = [];

  /** Gives the number of open modals at once, then after every opening and closing. */
  readonly modalStackCountStream = this.stackCount$.asObservable();

  get modalStackCount(): number {
    return this.openModals.count();
  }

  registerViewContainerRef(container: ViewContainerRef): void {
    this.container = container;
  }

  /** Called by a container at its end. Its modals end with it. */
  withdrawViewContainerRef(container: ViewContainerRef): void {
    if (this.container === container) this.container = undefined;
  }

  /**
   * A priority puts the modal above all that have a lower one or none. `onClosed` runs once it is
   * gone, whoever has closed it.
   */
  create<T>(type: Type<T>, inputs?: InputsOf<T>, priority = 0, onClosed?: () => void): Modal<T> {
    if (!this.container) {
      Logger.log(LogLevel.WARNING, 'ModalService', NO_CONTAINER);
      throw new Error(NO_CONTAINER);
    }
    const ref = this.genericComponents.getComponentReference(type, this.container);
    const level = priority ? FIRST_PRIORITY_LEVEL + priority : this.nextLevel();
    const host = hostElement(ref);
    const handle = {
      destroy: () => this.close(ref),
      update: (changed?: InputsOf<T>) => setInputs(ref, changed as Bindings, true),
    };
    styleHost(host, level);
    handle.update(inputs);
    const instance = Object.assign(ref.instance as object, handle) as Modal<T>;
    ref.onDestroy(handle.destroy);
    this.container.insert(ref.hostView, 0);
    const dialog = this.dialogStack.open(host, level);
    this.setModals([...this.modals, { ref, dialog, onClosed }]);
    afterNextRender(() => this.dialogStack.takeFocus(dialog), { injector: ref.injector });
    this.stackCount$.next(this.modalStackCount);
    return instance;
  }

  /**
   * Opens a dialog for whoever subscribes, emits its answer and ends. It closes with the answer, and
   * when nobody waits for one any more. Closed without an answer, the stream is empty. The inputs
   * say which callback answers: `(onFinishHandler) => ({ onFinishHandler })`.
   */
  ask<A, T = unknown>(
    type: Type<T>,
    createInputs: (answer: (value: A) => void) => InputsOf<T>,
  ): Observable<A> {
    return new Observable((subscriber) => {
      const answers: A[] = [];
      const inputs = createInputs((answer) => {
        answers.push(answer);
        modal.destroy();
      });
      const modal = this.create(type, inputs, 0, () => {
        answers.forEach((answer) => subscriber.next(answer));
        subscriber.complete();
      });
      return () => modal.destroy();
    });
  }

  /** For what belongs to nobody any more, such as after another user's login. */
  closeAll(): void {
    for (const { ref } of this.modals) this.genericComponents.attempt(() => this.close(ref));
  }

  private close(ref: ComponentRef<unknown>): void {
    const modal = this.modals.find((open) => open.ref === ref);
    if (!modal) return;
    this.setModals(this.modals.filter((open) => open !== modal));
    this.dialogStack.close(modal.dialog);
    // When its container has gone, the modal is destroyed already.
    if (!ref.hostView.destroyed) ref.destroy();
    this.stackCount$.next(this.modalStackCount);
    modal.onClosed?.();
  }

  /** A level above every ordinary modal that is open. */
  private nextLevel(): number {
    const levels = this.modals.map(({ dialog }) => dialog.level);
    return Math.max(FIRST_LEVEL - 1, ...levels.filter((level) => level < FIRST_PRIORITY_LEVEL)) + 1;
  }

  private setModals(modals: readonly OpenModal[]): void {
    this.modals = modals;
    this.openModals.count.set(modals.length);
    const levels = modals.map(({ dialog }) => dialog.level);
    // The layer darkens the app. A modal that another one covers has to be darkened, too.
    for (const { dialog } of modals) {
      const isCovered = dialog.level < Math.max(...levels);
      dialog.host.style.filter = isCovered ? 'brightness(0.5)' : '';
    }
  }
}

function styleHost(host: HTMLElement, level: number): void {
  host.classList.add('alert-modal-component');
  Object.assign(host, { role: 'dialog', ariaModal: 'true', tabIndex: -1 });
  Object.assign(host.style, {
    position: 'fixed',
    top: '0',
    left: '0',
    width: '100%',
    height: '100%',
    display: 'flex',
    alignItems: 'center',
    justifyContent: 'center',
    outline: 'none',
    zIndex: `${level}`,
  });
}
