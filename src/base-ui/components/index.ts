export { AccordionTileComponent } from './accordion-tile/accordion-tile.component';
export {
  AnimatedIconComponent,
  GENERAL_SETTINGS_KEY,
  type TextSettings,
} from './animated-icon/animated-icon.component';
export { AnimatedIconService } from './animated-icon/animated-icon.service';
export { ExpandableBlockComponent } from './expandable-block/expandable-block.component';
export { PlaceholderTextComponent } from './placeholder-text/placeholder-text.component';
export { SvgIconComponent } from './svg-icon/svg-icon.component';
export { ClickDebounceDirective } from './directives/click-debounce.directive';
export { ClickOutsideDirective } from './directives/click-outside.directive';
export { isForInnerControl } from './directives/is-for-inner-control';
export { InfiniteScrollDirective } from './directives/infinite-scroll.directive';
export { LongpressDirective } from './directives/longpress.directive';
export { type Pan, PanDirective, type TouchAction } from './directives/pan.directive';
export { PressDirective } from './directives/press.directive';
export { RestrictDirective } from './directives/restrict.directive';
export { LazyContentDirective } from './long-list/lazy-content.directive';
export { LazyListDirective } from './long-list/lazy-list.directive';
export { type Move, SortableDirective } from './long-list/sortable.directive';
export { ClockService } from './window/clock.service';
export { OrientationService, ScreenOrientation } from './window/orientation.service';
export { ScrollService } from './window/scroll.service';
export { WindowService } from './window/window.service';
