export {
  defaultGatewayLocation,
  type GatewayLocation,
  RemoteNamespace,
  TabPage,
} from './app-constants';
export { AuthenticationSchemeType, Permission, UserRole, userRolePermissions } from './permissions';
export {
  DEFAULT_PLACE,
  defaultRoomColor,
  fallbackRoomColorClass,
  type PlaceColor,
  PlaceColors,
  placeCreationDefaultColor,
  placeIllustrationIds,
} from './place-constants';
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
