import { camerasDomain } from './cameras/cameras-domain';
import type { Domain } from './domain';
import { gatewayDomain } from './gateway/gateway-domain';
import { registrationDomain } from './gateway/registration-domain';
import { mapsDomain } from './maps/maps-domain';
import { analyticsDomain } from './menu/analytics-domain';
import { messagesDomain } from './menu/messages-domain';
import { supportDomain } from './menu/support-domain';
import { voiceDomain } from './menu/voice-domain';
import { webPagesDomain } from './menu/web-pages-domain';
import { makerLoginDomain } from './pairing/maker-login-domain';
import { pairingDomain } from './pairing/pairing-domain';
import { wifiDomain } from './pairing/wifi-domain';
import { placesDomain } from './places/places-domain';
import { scenariosDomain } from './scenarios/scenarios-domain';
import { storageDomain } from './storage/storage-domain';
import { firmwareDomain } from './things/firmware-domain';
import { linksDomain } from './things/links-domain';
import { thingsDomain } from './things/things-domain';
import { accountDomain } from './users/account-domain';
import { geofencesDomain } from './users/geofences-domain';
import { recipientsDomain } from './users/recipients-domain';

/** Everything that the simulated home can do, one line a domain. */
export const domains: Domain[] = [
  accountDomain,
  analyticsDomain,
  camerasDomain,
  firmwareDomain,
  gatewayDomain,
  geofencesDomain,
  linksDomain,
  makerLoginDomain,
  mapsDomain,
  messagesDomain,
  pairingDomain,
  placesDomain,
  recipientsDomain,
  registrationDomain,
  scenariosDomain,
  storageDomain,
  supportDomain,
  thingsDomain,
  voiceDomain,
  webPagesDomain,
  wifiDomain,
];
