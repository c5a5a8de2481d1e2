import {
  ComponentRef,
  Directive,
  inject,
  input,
  OnChanges,
  outputBinding,
  Type,
  ViewContainerRef,
} from '@angular/core';
import { Bindings, setInputs } from './set-inputs';

/** Shows a component that is known only at run time. Its callbacks may come among the inputs. */
@Directive({ selector: '[hbbComponentOutlet]' })
export class ComponentOutletDirective implements OnChanges {
  private readonly container = inject(ViewContainerRef);

  readonly type = input.required<Type<unknown> | undefined>({ alias: 'hbbComponentOutlet' });
  readonly inputs = input<Bindings>(undefined, { alias: 'hbbComponentOutletInputs' });
  readonly outputs = input<Readonly<Record<string, (event: unknown) => void>>>(undefined, {
    alias: 'hbbComponentOutletOutputs',
  });

  private shown?: ComponentRef<unknown>;
  /** The names of all inputs and outputs that the component was given. */
  private given = '';

  ngOnChanges(): void {
    const given = Object.keys({ ...this.inputs(), ...this.outputs() }).join();
    // Inputs can get new values, but none can be taken away: for that, a new component is made.
    if (this.type() !== this.shown?.componentType || given !== this.given) this.replace();
    this.given = given;
    if (this.shown) setInputs(this.shown, this.inputs(), true);
  }

  private replace(): void {
    const type = this.type();
    this.container.clear();
    this.shown =
      type &&
      this.container.createComponent(type, {
        bindings: Object.keys(this.outputs() ?? {}).map((name) =>
          outputBinding(name, (event) => this.outputs()?.[name](event)),
        ),
      });
  }
}
