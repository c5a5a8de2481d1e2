import {
  ComponentRef,
  InputSignalWithTransform,
  isSignal,
  OutputEmitterRef,
  reflectComponentType,
  Signal,
} from '@angular/core';

/** Inputs and callbacks of a component that is created at run time, by name. */
export type Bindings = Readonly<Record<string, unknown>>;

/** What a component can be given at run time: its inputs, and callbacks that are plain fields. */
export type InputsOf<T> = [keyof T] extends [never]
  ? Bindings
  : { readonly [K in keyof T]?: InputOf<T[K]> };

type InputOf<F> =
  F extends InputSignalWithTransform<infer Read, infer Write>
    ? Read | Write
    : F extends Signal<unknown> | OutputEmitterRef<unknown>
      ? never
      : F;

/**
 * Hands a plain record to a component. Declared inputs may change at any time; all else becomes a
 * property, which the component sees only when it is set before its first drawing. Absent values
 * are left out, and so is null unless `withNull` says otherwise.
 */
export function setInputs(
  ref: ComponentRef<unknown>,
  bindings: Bindings | null | undefined,
  withNull = false,
): void {
  const declared = new Set(
    reflectComponentType(ref.componentType)?.inputs.map((input) => input.templateName),
  );
  const instance = ref.instance as Record<string, unknown>;
  for (const [name, value] of Object.entries(bindings ?? {})) {
    if (value === undefined || (value === null && !withNull)) continue;
    if (declared.has(name)) {
      ref.setInput(name, value);
    } else if (isSignal(instance[name]) || instance[name] instanceof OutputEmitterRef) {
      throw new Error(`${name} is no input`);
    } else {
      instance[name] = value;
    }
  }
}
