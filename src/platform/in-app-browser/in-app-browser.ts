import { Injectable } from '@angular/core';
import { nativeLib } from '../native-shell/native-lib';
import { isAndroid, isNativeShell } from '../native-shell/native-shell';

export interface WebPage {
  readonly url: string;
  readonly closeButton: { readonly caption: string; readonly color: string };
  /** Whether the user may look around: the page shows its address and ways to other pages. */
  readonly isFree?: boolean;
  /**
   * When the page leads to an address that begins like this, the app closes it. In a browser the
   * user closes the tab.
   */
  readonly closeAt?: string;
}

/** In ms. No event tells that a tab has been closed, so this is looked up again and again. */
const TIME_BETWEEN_LOOKS = 500;

/** Shows pages of the web above the app, or in a browser in a tab of their own. */
@Injectable({
  providedIn: 'root',
  useFactory: () => (isNativeShell() ? new NativeInAppBrowser() : new BrowserTab()),
})
export abstract class InAppBrowser {
  /**
   * Resolves when the user is back, or with false when the browser has blocked the page: it opens
   * pages only right after a tap. Opens nothing but web pages, for addresses come from outside.
   */
  async open(page: WebPage): Promise<boolean> {
    if (!/^https?:\/\//i.test(page.url) || !URL.canParse(page.url)) return true;
    // Phones want umlauts encoded. What is encoded already stays as it is.
    return this.show({ ...page, url: new URL(page.url).href });
  }

  protected abstract show(page: WebPage): Promise<boolean>;
}

class NativeInAppBrowser extends InAppBrowser {
  protected show({ closeAt, closeButton, isFree = false, url }: WebPage): Promise<boolean> {
    const options = {
      // Android shows an address bar, other phones a toolbar. That is never switched off, for it may
      // hold the button that closes the page.
      location: isFree && isAndroid(),
      ...(isFree && !isAndroid() && { toolbar: true }),
      // Hidden until it is loaded: when the service still knows the login, the page closes unseen.
      hidden: !isFree,
      closeButtonCaption: closeButton.caption,
      closeButtonColor: closeButton.color,
    };
    return new Promise((resolve) =>
      nativeLib.openBrowser(url, options, {
        loaded: (address) => {
          if (closeAt && address.startsWith(closeAt)) nativeLib.closeBrowser();
          else nativeLib.showBrowser();
        },
        failed: () => {
          // Where the user looks around, a page may lack a part and still be of use.
          if (isFree) return;
          nativeLib.closeBrowser();
          // A phone may say nothing more after a failure.
          resolve(true);
        },
        closed: () => resolve(true),
      }),
    );
  }
}

class BrowserTab extends InAppBrowser {
  protected async show({ url }: WebPage): Promise<boolean> {
    const tab = window.open(url, '_blank');
    if (!tab) return false;
    // Keeps the page from reaching the app. With "noopener", `open` would bring no tab to watch.
    tab.opener = null;
    // Some pages cut the tie to the app, so that the tab counts as closed while the user is still
    // there.
    while (!tab.closed || document.hidden) {
      await new Promise((resolve) => setTimeout(resolve, TIME_BETWEEN_LOOKS));
    }
    return true;
  }
}
