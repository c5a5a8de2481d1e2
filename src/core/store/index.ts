/*
 * The store. A domain writes its reducer and an actions service with `epics`, and plugs them in with
 * `provideDomainSlice`, `provideEpics` and `provideSliceLoader`; `provideThingsData` is an example.
 *
 * Its effects are mostly made of three: `createTopicLoader` loads the slice from this phone and from
 * the gateway, `followGatewayEvents` turns reports into actions, and `createCommandEpic` sends a
 * command and tells the user when it fails.
 *
 * It types its slice once, `const selectThings = sliceSelector<ThingsState>('things')`, and reads
 * with plain functions: `store.signal((state) => selectThings(state).status)` in templates,
 * `store.select(...)` for streams, and `store.entries((state) => selectThings(state).map)` for one
 * signal per thing. Core's own slices need no selector: `store.signal(({ app }) => app.user)`.
 */
export { type Action, createAction } from './action';
export {
  defaultGatewayLocation,
  type GatewayLocation,
  RemoteNamespace,
  TabPage,
} from './app-constants';
export { AppActions } from './app.actions';
export {
  type AppState,
  type FirmwareStatus,
  type FirmwareUpdate,
  type FirmwareUpdateTask,
  type GatewayStatus,
  type SelectedGateway,
  type User,
  type UserDevice,
  type UserGateway,
} from './app-state';
export { type EntryMap, type EntryReader } from './entry-reader';
export { createCommandEpic } from './command-epic';
export { type Epic, ofType, provideEpics, respondTo } from './epics';
export { followGatewayEvents, selectGatewayEvents, withBody } from './gateway-events';
export { GatewayStatusService } from './gateway-status.service';
export { addLoadCases, type LoadableState, type LoadActions } from './load-cases';
export { AuthenticationSchemeType, Permission, UserRole, userRolePermissions } from './permissions';
export { RootActions } from './root.actions';
export { provideSliceLoader, type SliceLoader } from './slice-loaders';
export { provideDomainSlice, type RootState, type Selector, sliceSelector } from './slices';
export {
  FirmwareStatusValue,
  FirmwareUpdateTaskStatus,
  GatewayStatusDetail,
  GatewayStatusInfo,
  GatewayStatusValue,
  LoadStatus,
  StartupStatus,
  WebsocketStatus,
} from './statuses';
export { StoreService } from './store.service';
export { TabbarActions } from './tabbar.actions';
export { type TabbarElement, type TabbarElements } from './tabbar.reducer';
export { createTopicLoader, type TopicLoader } from './topic-loader';
export { UserPermissionService } from './user-permission.service';
