/** What follows the gateway for as long as the app runs, in one file to load. */
export { FirmwareUpdateModalService } from './firmware-update/firmware-update-modal.service';
export { GatewayStatusModalService } from './status-card/gateway-status-modal.service';
