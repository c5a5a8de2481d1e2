import {
  ComponentRef,
  createComponent,
  EnvironmentInjector,
  ErrorHandler,
  inject,
  Injectable,
  Injector,
  Type,
  ViewContainerRef,
} from '@angular/core';
import { VIEW } from './view-token';

/** Creates views at run time, and keeps those that are out of sight from costing anything. */
@Injectable({ providedIn: 'root' })
export class GenericComponentService {
  private readonly errorHandler = inject(ErrorHandler);

  /** Creates a component that provides `VIEW` to all it holds. The caller inserts it. */
  getComponentReference<T>(type: Type<T>, container: ViewContainerRef): ComponentRef<T> {
    return createComponent(type, {
      environmentInjector: container.injector.get(EnvironmentInjector),
      elementInjector: Injector.create({
        providers: [{ provide: VIEW, useValue: {} }],
        parent: container.injector,
      }),
    });
  }

  /** Lays a view over the whole area of its container. */
  styleHostElement(element: HTMLElement): void {
    Object.assign(element.style, {
      position: 'absolute',
      top: '0',
      left: '0',
      width: '100%',
      height: '100%',
      overflow: 'auto',
      // What lies above other things in one view must not lie above the next view.
      isolation: 'isolate',
      backgroundColor: 'var(--surface-color)',
    });
  }

  /** Runs a step for one view. An error in it is reported, and does not stop the other views. */
  attempt(step: () => void): void {
    try {
      step();
    } catch (error) {
      this.errorHandler.handleError(error);
    }
  }

  /** Keeps a view that is on its way from taking another tap. */
  lock(ref: ComponentRef<unknown>): void {
    hostElement(ref).inert = true;
  }

  unlock(ref: ComponentRef<unknown>): void {
    hostElement(ref).inert = false;
  }

  /** Hides a view and leaves it out of change detection, so that it costs nothing. */
  hide(ref: ComponentRef<unknown>): void {
    hostElement(ref).style.display = 'none';
    ref.changeDetectorRef.detach();
  }

  /** Shows a view after bringing it up to date, so that its first frame has no old values. */
  show(ref: ComponentRef<unknown>): void {
    ref.changeDetectorRef.reattach();
    this.attempt(() => ref.changeDetectorRef.detectChanges());
    hostElement(ref).style.display = 'block';
    this.unlock(ref);
  }
}

export function hostElement(ref: ComponentRef<unknown>): HTMLElement {
  return ref.location.nativeElement;
}
