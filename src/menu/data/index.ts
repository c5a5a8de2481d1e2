export { helpAndInformationMenuGroups } from './help-menu';
export { findMenuItem, menuGroups } from './main-menu';
export { type MenuEntry, MenuEntryId, type MenuGroup } from './menu-entry';
export { profileDataMenuGroups } from './profile-menu';
