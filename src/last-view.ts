/**
 * The first screen as it was last seen. It shows while the scripts of the app start, until the live one
 * is there below it. It is paler, for it does not react yet.
 *
 * This is a script of its own, which runs before those of the app. They reach it through
 * `window.lastView`, and import no code from here. `angular.json` names it without its ending: with
 * one, the build would expect zone.js in it, and make every async function of the app a slower one.
 */
export class LastView {
  private host?: HTMLElement;

  show(): void {
    const [size, scripts, bodyClass, markup] = localStorage.getItem(KEY)?.split('\n', 4) ?? [];
    const isFirstScreen = document.baseURI === location.href;
    if (!markup || !isFirstScreen || scripts !== getScripts()) return;
    if (!matchMedia(size).matches) return;
    document.body.className = bodyClass;
    this.host = document.createElement('div');
    this.host.inert = true;
    this.host.style.cssText =
      'position: fixed; inset: 0; z-index: 1; background: var(--background-color-master)';
    // Closed, so that nobody takes it for the page. Scripts never run in it: what is set as markup has
    // none, and the page's policy forbids all others.
    this.host.attachShadow({ mode: 'closed' }).innerHTML = markup;
    document.body.append(this.host);
    setTimeout(() => this.close(), LONGEST_SHOWN_MS);
  }

  /** Takes what is in view of the screen. One that is scrolled would look different at the next start. */
  keep(screen: Element): void {
    const elements = [...screen.querySelectorAll('*')];
    if (elements.some(({ scrollTop }) => scrollTop > 0)) return;
    const copy = screen.cloneNode(true) as Element;
    const copies = [...copy.querySelectorAll('*')];
    elements.forEach((element, index) => {
      if (!isInView(element)) copies[index].remove();
    });
    const icons = new Set(
      [...copy.querySelectorAll('use')].map((use) => use.getAttribute('href')!),
    );
    const symbols = [...icons].map((id) => document.getElementById(id.slice(1))?.outerHTML);
    const rules = [...document.styleSheets].flatMap(({ cssRules }) => [...cssRules]);
    const markup = [
      `<style>${rules.map(({ cssText }) => cssText).join(' ')}</style>`,
      `<svg width="0" height="0" style="position: absolute">${symbols.join('')}</svg>`,
      `<div style="opacity: 0.6">${copy.outerHTML.replace(PHOTOS, 'none')}</div>`,
    ];
    const lines = [
      describeWindow(),
      getScripts(),
      document.body.className,
      markup.join('').replaceAll('\n', ' '),
    ];
    try {
      localStorage.setItem(KEY, lines.join('\n'));
    } catch {
      this.forget(); // The browser's storage is full.
    }
  }

  close(): void {
    if (!this.host) return;
    this.host.style.transition = `opacity ${FADE_MS}ms`;
    this.host.style.opacity = '0';
    setTimeout(() => this.host!.remove(), FADE_MS);
  }

  /** For another login. */
  forget(): void {
    localStorage.removeItem(KEY);
    this.close();
  }
}

const KEY = 'LAST_VIEW';
/** After that, something else is to be seen: that the app waits for an answer, or why it cannot start. */
const LONGEST_SHOWN_MS = 6000;
const FADE_MS = 150;

/** Messages are gone by the next start, and a page beside the list comes after it. */
const NOT_KEPT = 'hbb-toast-container, hbb-navigation-headless';
/** Too large to be kept here. The live screen, too, loads them after it has drawn the rest. */
const PHOTOS = /url\([^)]*data:[^)]*\)/g;

/** The view fits only the same build of the app. */
function getScripts(): string {
  return [...document.scripts].map(({ src }) => src).join(' ');
}

const prefersDark = matchMedia('(prefers-color-scheme: dark)');
/** Noted while the page is open: some browsers answer otherwise once the user leaves it. */
let isDark = prefersDark.matches;
prefersDark.addEventListener('change', () => (isDark = prefersDark.matches));

/** And the same size and colours. To ask a new page for its size would take it more time than this. */
function describeWindow(): string {
  return [
    `(prefers-color-scheme: ${isDark ? 'dark' : 'light'})`,
    // Sizes are rounded here, but not in queries.
    `(min-width: ${innerWidth - 1}px) and (max-width: ${innerWidth + 1}px)`,
    `(min-height: ${innerHeight - 1}px) and (max-height: ${innerHeight + 1}px)`,
  ].join(' and ');
}

function isInView(element: Element): boolean {
  if (element.matches(NOT_KEPT)) return false;
  const { top, height } = element.getBoundingClientRect();
  return getComputedStyle(element).display !== 'none' && (height === 0 || top < innerHeight);
}

declare global {
  interface Window {
    lastView?: Pick<LastView, 'keep' | 'close' | 'forget'>;
  }
}

const lastView = new LastView();
window.lastView = lastView;
lastView.show();
