import {
  type EnvironmentProviders,
  inject,
  provideEnvironmentInitializer,
  type Type,
} from '@angular/core';
import type { ComponentLoader, ComponentRegistry } from './component-registry';

/** Names the screens of a domain, in `app.config.ts`: `provideComponents(…, { ImprintComponent })`. */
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

/**
 * Names screens whose code is loaded when they are first opened:
 * `{ ImprintComponent: () => import('@hb/menu/imprint').then((m) => m.ImprintComponent) }`.
 */
export function provideLazyComponents<T>(
  registry: Type<ComponentRegistry<T>>,
  loaders: Readonly<Record<string, ComponentLoader<T>>>,
): EnvironmentProviders {
  return provideEnvironmentInitializer(() => {
    const target = inject(registry);
    for (const [name, loader] of Object.entries(loaders)) target.registerLoader(name, loader);
  });
}
