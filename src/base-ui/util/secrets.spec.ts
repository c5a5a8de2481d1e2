/*
 * Compares masked copies with their inputs, for nested records as well as for addresses in plain
 * text, and guards the speed of the address pattern.
 */
import { maskSecrets } from './secrets';

describe('maskSecrets', () => {
  // `code` is masked as a text but kept as the number 200. `URL` is matched by exact case, so
  // `url` stays readable.
  it.each([
    [
      { newPassword: 'a', username: 'ada' },
      { newPassword: '***', username: 'ada' },
    ],
    [{ wifi: [{ ssid: 'home', key: 'a' }] }, { wifi: [{ ssid: 'home', key: '***' }] }],
    [
      { code: 200, content: [{ accessCode: 'a' }] },
      { code: 200, content: [{ accessCode: '***' }] },
    ],
    [
      { Authorization: 'Bearer a', token: null },
      { Authorization: '***', token: null },
    ],
    [
      { value: { URL: '/camera/a/live.jpg' }, url: '/b' },
      { value: { URL: '***' }, url: '/b' },
    ],
    ['/token?code=a&lang=de', '/token?code=***&lang=de'],
    ['/api/v1/foreign-access-codes/a', '/api/v1/foreign-access-codes/***'],
  ])('hides what is secret in %j', (value, expected) => {
    expect(maskSecrets(value)).toEqual(expected);
  });

  it('takes no time for long texts', () => {
    const start = performance.now();
    // Names in the pattern stop at the next separator, which keeps the work for such repeated
    // input roughly linear.
    for (const part of ['?', '&a', '?a&b']) maskSecrets(part.repeat(200_000));
    expect(performance.now() - start).toBeLessThan(500);
  });
});
