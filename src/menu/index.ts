export { MenuEntryFilterPipe } from './menu-entry-filter.pipe';
export { provideMenu } from './provide-menu';
