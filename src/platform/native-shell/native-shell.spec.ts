/*
 * Checks how the platform is told from the shell object on the window, whose `platform` is
 * compared in lower case, and from the user agent.
 */
import { HearthbloomShell, isAndroid, isIos, isNativeShell } from './native-shell';

const platforms = () => ({ shell: isNativeShell(), android: isAndroid(), ios: isIos() });

describe('platform checks', () => {
  afterEach(() => delete window.hearthbloomShell);

  it.each([
    [null, { shell: false, android: false, ios: false }],
    ['Android', { shell: true, android: true, ios: false }],
    ['iOS', { shell: true, android: false, ios: true }],
  ])('tells a shell on %s', (platform, expected) => {
    window.hearthbloomShell = platform ? ({ platform } as HearthbloomShell) : null;
    expect(platforms()).toEqual(expected);
  });

  it('knows the shell by the user agent before its object is there', () => {
    // The user agent alone proves a shell but not its system, so both system checks stay false.
    // Its marker matches in any case.
    vi.spyOn(navigator, 'userAgent', 'get').mockReturnValue('Mozilla/5.0 HearthBloomShell/3');
    expect(platforms()).toEqual({ shell: true, android: false, ios: false });
    vi.restoreAllMocks();
  });
});
