export type { ComponentRegistry } from './component-registry';
export { provideComponents, provideLazyComponents } from './provide-components';
export * from './registries';
export { ScreenOpener } from './screen-opener';
