import { Type } from '@angular/core';

/** Every page by folder and name: one line each, sorted. */
export const pages: Record<string, () => Promise<Type<unknown>>> = {
  'base-ui/accordion-tile': () =>
    import('./pages/accordion-tile.page').then((m) => m.AccordionTilePage),
  'base-ui/animations': () => import('./pages/animations.page').then((m) => m.AnimationsPage),
  'base-ui/chart': () => import('./pages/chart.page').then((m) => m.ChartPage),
  'base-ui/expandable-block': () =>
    import('./pages/expandable-block.page').then((m) => m.ExpandableBlockPage),
  'base-ui/gestures': () => import('./pages/gestures.page').then((m) => m.GesturesPage),
  'base-ui/icons': () => import('./pages/icons.page').then((m) => m.IconsPage),
  'base-ui/long-list': () => import('./pages/long-list.page').then((m) => m.LongListPage),
  'base-ui/map': () => import('./pages/map.page').then((m) => m.MapPage),
  'base-ui/modals': () => import('./pages/modals.page').then((m) => m.ModalsPage),
  'base-ui/navigation': () => import('./pages/navigation.page').then((m) => m.NavigationPage),
  'base-ui/toasts': () => import('./pages/toasts.page').then((m) => m.ToastsPage),
  'controls/action-bar': () => import('./pages/action-bar.page').then((m) => m.ActionBarPage),
  'controls/button': () => import('./pages/button.page').then((m) => m.ButtonPage),
  'controls/choices': () => import('./pages/choices.page').then((m) => m.ChoicesPage),
  'controls/color-and-image-select': () =>
    import('./pages/color-and-image-select.page').then((m) => m.ColorAndImageSelectPage),
  'controls/dialogs': () => import('./pages/dialogs.page').then((m) => m.DialogsPage),
  'controls/emote-slider': () => import('./pages/emote-slider.page').then((m) => m.EmoteSliderPage),
  'controls/input': () => import('./pages/input.page').then((m) => m.InputPage),
  'controls/input-number': () => import('./pages/input-number.page').then((m) => m.InputNumberPage),
  'controls/input-suggestions': () =>
    import('./pages/input-suggestions.page').then((m) => m.InputSuggestionsPage),
  'controls/keypad': () => import('./pages/keypad.page').then((m) => m.KeypadPage),
  'controls/list-groups': () => import('./pages/list-groups.page').then((m) => m.ListGroupsPage),
  'controls/list-rows': () => import('./pages/list-rows.page').then((m) => m.ListRowsPage),
  'controls/long-texts': () => import('./pages/long-texts.page').then((m) => m.LongTextsPage),
  'controls/message-modal': () =>
    import('./pages/message-modal.page').then((m) => m.MessageModalPage),
  'controls/progressbar': () => import('./pages/progressbar.page').then((m) => m.ProgressbarPage),
  'controls/search-and-textarea': () =>
    import('./pages/search-and-textarea.page').then((m) => m.SearchAndTextareaPage),
  'controls/shutter-slider': () =>
    import('./pages/shutter-slider.page').then((m) => m.ShutterSliderPage),
  'controls/slide-view': () => import('./pages/slide-view.page').then((m) => m.SlideViewPage),
  'controls/sliders': () => import('./pages/sliders.page').then((m) => m.SlidersPage),
  'controls/switch': () => import('./pages/switch.page').then((m) => m.SwitchPage),
  'controls/wheels-and-pickers': () =>
    import('./pages/wheels-and-pickers.page').then((m) => m.WheelsAndPickersPage),
  'core/dashboard-frame': () =>
    import('./pages/dashboard-frame.page').then((m) => m.DashboardFramePage),
  'core/step-page': () => import('./pages/step-page.page').then((m) => m.StepPagePage),
  'scenarios/cards': () => import('./pages/scenario-cards.page').then((m) => m.ScenarioCardsPage),
  'scenarios/steps': () => import('./pages/scenario-steps.page').then((m) => m.ScenarioStepsPage),
  'scenarios/tasks': () => import('./pages/scenario-tasks.page').then((m) => m.ScenarioTasksPage),
  'scenarios/task-editors': () =>
    import('./pages/task-editors.page').then((m) => m.TaskEditorsPage),
  'styles/colors': () => import('./pages/colors.page').then((m) => m.ColorsPage),
  'things/coins': () => import('./pages/coins.page').then((m) => m.CoinsPage),
  'things/item-tiles': () => import('./pages/item-tiles.page').then((m) => m.ItemTilesPage),
  'things/thing-coins': () => import('./pages/thing-coins.page').then((m) => m.ThingCoinsPage),
};
