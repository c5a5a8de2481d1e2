/** The page on the support site about each type of device, by the type's uid. */
export const deviceSupportLinks: Readonly<Record<string, string>> = {
  gateway: '/sections/360007999291-Basis-Zentrale',
  'qzm:marvik:socketswitch': '/sections/360007998831-Zwischenstecker',
  'qzm:marvik:socketswitch-v2': '/sections/360007998811-Zwischenstecker-2-0',
  'qzm:marvik:smokesensor': '/sections/360007894992-Rauchmelder',
  'qzm:marvik:shuttercontact': '/sections/360007999091-Tür-und-Fensterkontakt',
  'qzm:marvik:motionsensor': '/sections/360007895072-Bewegungsmelder',
  'qzm:fibaro:floodsensor': '/sections/360007998851-Fibaro-Wassermelder',
  'qzm:marvik:floodsensor': '/sections/360007895092-Wassermelder',
  'qzm:marvik:humiditysensor': '/sections/360007999031-Luftfeuchtemelder',
  'qzm:aeotec:multisensor6':
    '/sections/360008951632-Aeotec-Multisensor-6-in-Kürze-bei-uns-erhältlich-',
  'qzm:danfoss:roomthermostat': '/sections/360007998931-Raumthermostat',
  'qzm:danfoss:thermostat': '/sections/360007999051-Heizkörperthermostat',
  'qzm:marvik:keypad': '/sections/360007999111-Funkschalter',
  'qzm:marvik:minikeypad': '/sections/360007999011-Fernbedienung',
  'qzm:marvik:fmswitch': '/sections/360007999731-Schalter-Unterputz',
  'qzm:marvik:fmdimmer': '/sections/360007998751-Dimmer-Unterputz',
  'qzm:marvik:fmshutter': '/sections/360007998691-Rollladensteuerung-Unterputz',
  'dlink:dcs2132lb':
    '/sections/360007999231-WLAN-Kamera-innen-DCS-2132L-WLAN-Kamera-außen-DCS-2330L',
  'dlink:dcs2330l':
    '/sections/360007999231-WLAN-Kamera-innen-DCS-2132L-WLAN-Kamera-außen-DCS-2330L',
  'netatmo:presence': '/sections/360007894952-Netatmo-Außenkamera',
  'qzm:marvik:alarmsiren': '/sections/360007999071-Alarmsirene',
};
