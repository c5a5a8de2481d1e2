import { inject, Injectable, Injector, type Type } from '@angular/core';
import { defer, type Observable, switchMap } from 'rxjs';
import type { BaseView, Bindings, NavigationComponent } from '@hb/base-ui/navigation';
import { ModalService } from '@hb/base-ui/overlays';
import { OutletModalComponent } from '@hb/controls';
import { ErrorToastService } from '../toasts/error-toast.service';
import type { ComponentRegistry } from './component-registry';

/**
 * Opens pages and dialogs by their registered names, also those whose code must be loaded first.
 * When that fails, the user is told. Two quick taps open one.
 */
@Injectable({ providedIn: 'root' })
export class ScreenOpener {
  private readonly errorToastService = inject(ErrorToastService);
  private readonly injector = inject(Injector);
  private readonly modalService = inject(ModalService);

  /** Pushes a page onto the stack that was tapped, unless the user has gone elsewhere meanwhile. */
  async openPage(
    stack: NavigationComponent | undefined,
    registry: Type<ComponentRegistry<BaseView>>,
    name: string,
    inputs?: Bindings,
  ): Promise<void> {
    const tappedPage = stack?.peekViewStack();
    const type = await this.load(registry, name);
    if (!type || !stack || stack.animationInProgress()) return;
    if (stack.peekViewStack() === tappedPage) await stack.pushComponent(type, inputs, true);
  }

  /** Fills the window with a screen, which gets `params` and closes itself as its `parentModal`. */
  async openDialog(
    registry: Type<ComponentRegistry>,
    name: string,
    params: Bindings = {},
  ): Promise<void> {
    const openModals = this.modalService.modalStackCount;
    const componentType = await this.load(registry, name);
    if (!componentType || this.modalService.modalStackCount > openModals) return;
    this.modalService.create(OutletModalComponent, { componentType, params });
  }

  /** As `ask` of the modal service. Fails when there is no such dialog. */
  ask<A>(
    registry: Type<ComponentRegistry>,
    name: string,
    createInputs: (answer: (value: A) => void) => Bindings,
  ): Observable<A> {
    return defer(() => this.load(registry, name)).pipe(
      switchMap((type) => {
        if (!type) throw new Error(`There is no ${name}`);
        return this.modalService.ask(type, createInputs);
      }),
    );
  }

  /**
   * Fills the window with a screen whose code comes only now, and emits what it hands to its
   * `onFinishHandler`. With `hasNavigation` it can lead to further pages.
   */
  askScreen<A>(
    load: () => Promise<Type<unknown>>,
    params: Bindings = {},
    hasNavigation = false,
  ): Observable<A> {
    return defer(load).pipe(
      switchMap((componentType) =>
        this.modalService.ask<A, OutletModalComponent>(OutletModalComponent, (onFinishHandler) => ({
          componentType,
          hasNavigation,
          params: { ...params, onFinishHandler },
        })),
      ),
    );
  }

  private async load<T>(registry: Type<ComponentRegistry<T>>, name: string) {
    const type = await this.injector.get(registry).loadComponent(name);
    if (!type) this.errorToastService.show('APP.SCREEN_MISSING');
    return type;
  }
}
