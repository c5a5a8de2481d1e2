/*
 * Checks that listed codes replace the general rule for success: 201 fails where only 200 is
 * expected.
 */
import { takeContent } from './take-content';

it.each([
  [[], 201, true],
  [[], 999, false],
  [[200, 204], 204, true],
  [[200], 201, false],
])('of the expected codes %j, an answer with %s counts: %s', (expected, code, counts) => {
  const take = () => takeContent(...expected)({ code, content: 'A' });
  if (counts) expect(take()).toBe('A');
  else expect(take).toThrow();
});
