import { Type } from '@angular/core';

/** Every page by folder and name: one line each, sorted. */
export const pages: Record<string, () => Promise<Type<unknown>>> = {
  'base-ui/accordion-tile': () =>
    import('./pages/accordion-tile.page').then((m) => m.AccordionTilePage),
  'base-ui/gestures': () => import('./pages/gestures.page').then((m) => m.GesturesPage),
  'base-ui/icons': () => import('./pages/icons.page').then((m) => m.IconsPage),
  'controls/button': () => import('./pages/button.page').then((m) => m.ButtonPage),
  'controls/input': () => import('./pages/input.page').then((m) => m.InputPage),
  'controls/list-groups': () => import('./pages/list-groups.page').then((m) => m.ListGroupsPage),
  'controls/list-rows': () => import('./pages/list-rows.page').then((m) => m.ListRowsPage),
  'controls/message-modal': () =>
    import('./pages/message-modal.page').then((m) => m.MessageModalPage),
  'styles/colors': () => import('./pages/colors.page').then((m) => m.ColorsPage),
};
