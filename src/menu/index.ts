export { MenuEntryFilterPipe } from './menu-entry-filter.pipe';
