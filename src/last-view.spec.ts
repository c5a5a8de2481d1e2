/*
 * Checks what a kept screen brings back, by keeping a small page and making a new LastView each
 * time, as the next start would. The page also holds what must be left out: a hidden line, an
 * embedded image and a line below the window's edge.
 */
import { LastView } from './last-view';

describe('LastView', () => {
  // The shadow root is closed, so the result of the spied call is the way to reach it.
  const attachShadow = vi.spyOn(Element.prototype, 'attachShadow');
  const screen = document.createElement('main');
  screen.innerHTML = `
    <p style="background: url(data:image/png;base64,AA==)">Stehlampe <svg><use href="#lamp" /></svg></p>
    <p hidden>Kasse</p>
    <div style="height: 50px; overflow: auto"><p style="height: 100vh">Flur</p><p>Keller</p></div>`;
  const icons = document.createElement('div');
  icons.innerHTML = '<svg><symbol id="lamp"/></svg>';
  document.body.append(screen, icons);

  /** What the next start shows. */
  function showNext(): Element | undefined {
    attachShadow.mockClear();
    new LastView().show();
    return attachShadow.mock.results[0]?.value.querySelector('main');
  }

  afterEach(() => new LastView().forget());
  afterAll(() => [screen, icons].forEach((element) => element.remove()));

  it('shows what was in view, with its icons', () => {
    new LastView().keep(screen);
    const shown = showNext()!;
    // Kasse is hidden, and Keller starts below Flur, which is as high as the window.
    expect(shown.textContent.trim().split(/\s+/)).toEqual(['Stehlampe', 'Flur']);
    expect(shown.innerHTML).not.toContain('data:');
    expect((shown.getRootNode() as ShadowRoot).querySelector('#lamp')).not.toBeNull();
  });

  it('shows nothing that would look different now, or that was forgotten', () => {
    // The kept query asks for a width of 199 to 201 pixels, which the real window does not match.
    vi.stubGlobal('innerWidth', 200);
    new LastView().keep(screen);
    vi.unstubAllGlobals();
    expect(showNext()).toBeUndefined();
    new LastView().keep(screen);
    expect(showNext()).toBeDefined();
    new LastView().forget();
    expect(showNext()).toBeUndefined();
    screen.querySelector('div')!.scrollTop = 10;
    new LastView().keep(screen);
    expect(showNext()).toBeUndefined();
  });
});
