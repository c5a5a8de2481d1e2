import {
  type EnvironmentProviders,
  inject,
  provideEnvironmentInitializer,
  type Type,
} from '@angular/core';
import { loadCode } from '@hb/platform';
import type { ComponentRegistry } from './component-registry';

/** Names the screens of a domain: `provideComponents(…, { ImprintComponent })`. */
export function provideComponents<T>(
  registry: Type<ComponentRegistry<T>>,
  components: Readonly<Record<string, Type<T>>>,
): EnvironmentProviders {
  return provideEnvironmentInitializer(() => {
    const target = inject(registry);
    for (const [name, component] of Object.entries(components)) {
      target.registerComponent(name, component);
    }
  });
}

/** The file that holds a component, which has the name under which it is registered. */
type ComponentFiles<T, Name extends string> = {
  readonly [N in Name]: () => Promise<{ readonly [Exported in N]: Type<T> }>;
};

/**
 * Names screens whose code is loaded when they are first opened:
 * `{ ImprintComponent: () => import('./imprint/imprint.component') }`.
 */
export function provideLazyComponents<T, Name extends string>(
  registry: Type<ComponentRegistry<T>>,
  files: ComponentFiles<T, Name>,
): EnvironmentProviders {
  return provideEnvironmentInitializer(() => {
    const target = inject(registry);
    for (const name of Object.keys(files) as Name[]) {
      target.registerLoader(name, async () => (await loadCode(files[name]))[name]);
    }
  });
}
