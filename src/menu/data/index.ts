export { type MenuEntry, MenuEntryId, type MenuGroup, menuGroups } from './main-menu';
