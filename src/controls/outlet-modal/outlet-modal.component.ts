import {
  ChangeDetectionStrategy,
  Component,
  inject,
  input,
  OnInit,
  Type,
  viewChild,
  ViewContainerRef,
} from '@angular/core';
import {
  BaseView,
  Bindings,
  GenericComponentService,
  InputsOf,
  NavigationComponent,
  setInputs,
} from '@hb/base-ui/navigation';
import { MessageModalBase } from '../message-modal/message-modal-base';

/** The inputs of an `OutletModalComponent` that shows this screen with these inputs of its own. */
export function outletInputs<T>(
  componentType: Type<T>,
  params: InputsOf<T>,
  look: { readonly hasNavigation?: boolean; readonly isTransparent?: boolean } = {},
) {
  return { componentType, params: params as Bindings, ...look };
}

/**
 * Makes a modal page of any screen. The screen gets `params` and, as `parentModal`, this modal, so
 * that it can close it.
 */
@Component({
  selector: 'hbc-outlet-modal',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <div class="hbc-outlet-modal" [class.hbc-outlet-modal--transparent]="isTransparent()">
      <ng-container #outlet />
    </div>
  `,
  styles: `
    .hbc-outlet-modal {
      position: absolute;
      inset: 0;
      background: var(--background-color-master);
    }

    .hbc-outlet-modal--transparent {
      background: none;
    }
  `,
})
export class OutletModalComponent extends MessageModalBase implements OnInit {
  readonly componentType = input<Type<unknown> | null>(null);
  readonly params = input<Bindings | null>(null);
  /** Shows the screen on a stack of its own, with a top bar. */
  readonly hasNavigation = input(false);
  /** Lets the app show around the screen, for one that is only a card. */
  readonly isTransparent = input(false);

  private readonly genericComponents = inject(GenericComponentService);
  private readonly outlet = viewChild.required('outlet', { read: ViewContainerRef });

  ngOnInit(): void {
    const type = this.componentType();
    if (!type) return;
    const params = this.params() && { ...this.params(), parentModal: this };
    if (this.hasNavigation()) {
      const stack = this.outlet().createComponent(NavigationComponent).instance;
      void stack.pushComponent(type as Type<BaseView>, params);
    } else {
      const screen = this.genericComponents.getComponentReference(type, this.outlet());
      setInputs(screen, params, true);
      this.outlet().insert(screen.hostView);
    }
  }
}
