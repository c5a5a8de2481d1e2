import { signal, type Type } from '@angular/core';
import { Logger, LogLevel } from '@hb/base-ui/util';

/** Screens by the names under which tables and documents call them. */
export abstract class ComponentRegistry<T = unknown> {
  /** The registry's name in the log. */
  protected abstract readonly tag: string;
  private readonly components = signal<ReadonlyMap<string, Type<T>>>(new Map());
  private readonly loaders = new Map<string, () => Promise<Type<T>>>();

  registerComponent(name: string, component: Type<T>): void {
    this.components.update((known) => new Map(known).set(name, component));
  }

  /** For a screen outside the first view: its code comes when somebody first asks for it. */
  registerLoader(name: string, loader: () => Promise<Type<T>>): void {
    this.loaders.set(name, loader);
  }

  has(name: string): boolean {
    return this.components().has(name) || this.loaders.has(name);
  }

  /** For templates, where a component whose code must be loaded first shows once it is there. */
  getComponent(name: string): Type<T> | undefined {
    const component = this.components().get(name);
    if (!component && this.loaders.has(name)) void this.loadComponent(name);
    else if (!component) this.log(LogLevel.FATAL, `${name} is not a registered Component!`);
    return component;
  }

  /** Undefined also when the code cannot be had now; the next call tries again. */
  async loadComponent(name: string): Promise<Type<T> | undefined> {
    const load = this.loaders.get(name);
    if (load && !this.components().has(name)) {
      try {
        this.registerComponent(name, await load());
      } catch (error) {
        this.log(LogLevel.ERROR, `Could not load ${name}:`, error);
        return undefined;
      }
    }
    return this.getComponent(name);
  }

  getAllRegisteredComponents(): Readonly<Record<string, Type<T>>> {
    return Object.fromEntries(this.components());
  }

  private log(level: LogLevel, ...values: unknown[]): void {
    Logger.log(level, this.tag, ...values);
  }
}
