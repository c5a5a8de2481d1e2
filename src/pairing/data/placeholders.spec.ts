/*
 * Runs tables of cases through the three functions that fill placeholders, all with the same
 * variables.
 */
import { fillAddress, fillFollowUp, fillPlaceholders } from './placeholders';
import type { ThingWizardAction } from './thing-wizard-action';

/**
 * Names are in upper case because a path is converted to that before the lookup: `${wifi.ssid}`
 * finds SSID, and the lower-case `ssid` stays out of reach. PASSWORD shows that neither `$&` nor a
 * placeholder inside a value is expanded.
 */
const variables = {
  'ENV:GATEWAY_UUID': 'a/b',
  SERVER: 'https://maker.example/login',
  PASSWORD: '$& ${SERVER} <b>',
  WIFI: { SSID: 'Zuhause', ssid: 'hidden' },
  COUNT: 0,
  UP: '..',
};

// A number takes the place of the whole text, so `${COUNT} of them` gives 0, not '0 of them'.
it.each([
  ['an ${env:gateway_uuid}, ${UNKNOWN} ${}', 'an a/b, ${UNKNOWN} ${}'],
  ['${PASSWORD}${PASSWORD}', variables.PASSWORD.repeat(2)],
  ['${wifi.ssid}', 'Zuhause'],
  ['all of ${WIFI}', variables.WIFI],
  ['${COUNT} of them', 0],
  ['${COUNT.SIZE}', '${COUNT.SIZE}'],
  [
    { '${COUNT}': [1, null, { deep: '${WIFI.SSID}' }] },
    { '${COUNT}': [1, null, { deep: 'Zuhause' }] },
  ],
])('fills %j', (content, expected) => {
  expect(fillPlaceholders<unknown>(content, variables)).toEqual(expected);
});

it.each([
  [
    '${SERVER}?gateway=${ENV:GATEWAY_UUID}&count=${COUNT}',
    'https://maker.example/login?gateway=a%2Fb&count=0',
  ],
  ['/users/${UP}/password', undefined],
  ['/users/${WIFI}', undefined],
])('fills the address %s', (address, expected) => {
  expect(fillAddress(address, variables)).toBe(expected);
});

// In markup, values are escaped but the text around them is not, so the literal & in the
// description stays.
it.each<[ThingWizardAction, ThingWizardAction | undefined]>([
  [
    { type: 'popup', params: { title: '${PASSWORD}', text: '<i>${PASSWORD}</i>' } },
    {
      type: 'popup',
      params: { title: variables.PASSWORD, text: '<i>$&amp; ${SERVER} &lt;b&gt;</i>' },
    },
  ],
  [
    { type: 'createStatusStep', params: { status: true, description: '${WIFI.SSID} & ${WIFI}' } },
    { type: 'createStatusStep', params: { status: true, description: 'Zuhause & ${WIFI}' } },
  ],
  [
    { type: 'openInBrowser', params: { url: '${SERVER}/${ENV:GATEWAY_UUID}' } },
    { type: 'openInBrowser', params: { url: 'https://maker.example/login/a%2Fb' } },
  ],
  [{ type: 'openInBrowser', params: { url: '/${UP}' } }, undefined],
])('fills the follow-up %j', (action, expected) => {
  // `toEqual` ignores fields that are undefined, such as the `title` that the status step lacks.
  expect(fillFollowUp(action, variables)).toEqual(expected);
});
