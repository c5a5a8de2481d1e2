export { AccordionTileComponent } from './accordion-tile/accordion-tile.component';
export {
  AnimatedIconComponent,
  GENERAL_SETTINGS_KEY,
  type TextSettings,
} from './animated-icon/animated-icon.component';
export { AnimatedIconService } from './animated-icon/animated-icon.service';
export { PlaceholderTextComponent } from './placeholder-text/placeholder-text.component';
export { SvgIconComponent } from './svg-icon/svg-icon.component';
