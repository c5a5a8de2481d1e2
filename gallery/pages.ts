import { Type } from '@angular/core';

/** Every page by folder and name: one line each, sorted. */
export const pages: Record<string, () => Promise<Type<unknown>>> = {
  'base-ui/accordion-tile': () =>
    import('./pages/accordion-tile.page').then((m) => m.AccordionTilePage),
  'base-ui/icons': () => import('./pages/icons.page').then((m) => m.IconsPage),
  'styles/colors': () => import('./pages/colors.page').then((m) => m.ColorsPage),
};
