/*
 * Lets a camera list the Wi-Fi networks around it and join one, whether it is still a candidate or
 * already in the home. Both requests look up the device first and leave the outcome to
 * answerLater, which delivers it as an event.
 */
import type { Domain } from '../domain';
import { Refusal } from '../home/records';
import { answerLater } from './answer-later';
import { pairingOf } from './pairing';

interface Network {
  ssid: string;
  signal: string;
  encryption: string;
  channel: string;
  mode: string;
  auth: string;
}

const networks: Network[] = [
  ['Nachbarn', '31', '11'],
  ['Zuhause', '88', '6'],
  ['Zuhause Gäste', '64', '6'],
  ['Rosenweg 14', '12', '1'],
].map(([ssid, signal, channel]) => ({
  ...{ ssid, signal, channel },
  ...{ encryption: 'AES', mode: 'INFRASTRUCTURE', auth: 'WPA2PSK' },
}));

const WRONG_PASSWORD = 'falsch';

/** Cameras join the Wi-Fi. */
export const wifiDomain: Domain = {
  requests: {
    'dlink.wifi-list-get-request-v1': (home, uid: string) => {
      // Called for its check alone: an unknown uid throws here, before any operation begins.
      pairingOf(home).getProperties(uid);
      return answerLater(home, 'dlink.wifi-list-event-v1', () => ({ content: networks }));
    },
    'dlink.wifi-set-request-v1': (
      home,
      { thingUID, wifi, password }: { thingUID: string; wifi: Network; password: string },
    ) => {
      const properties = pairingOf(home).getProperties(thingUID);
      if (!networks.some(({ ssid }) => ssid === wifi.ssid)) {
        throw new Refusal(404, `there is no Wi-Fi ${wifi.ssid}`);
      }
      return answerLater(home, 'dlink.wifi-changed-event-v1', () => {
        // Thrown within the later answer, so the app hears of it through a failure event and not
        // in the reply to its request.
        if (password === WRONG_PASSWORD) throw new Refusal(401, 'WRONG_PASSWORD');
        // Changes the device's own record in place, so a candidate keeps the network when it
        // joins.
        properties['WIFI_SSID'] = wifi.ssid;
        return { thingUID };
      });
    },
  },
};
