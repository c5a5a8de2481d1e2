import { Injectable } from '@angular/core';
import { nativeLib } from '../native-shell/native-lib';
import { isAndroid, isNativeShell } from '../native-shell/native-shell';

export interface WebPage {
  readonly url: string;
  readonly closeButton: { readonly caption: string; readonly color: string };
  /** Lets the user see where they are and look around. */
  readonly isFree?: boolean;
  /** The way ends at an address that begins like this: then the page closes by itself, unseen. */
  readonly closeAt?: string;
}

/** Nobody learns when the tab of a browser is closed. */
const TIME_IN_TAB = 5000;

/** Shows pages of the web above the app, or in a browser in a tab of their own. */
@Injectable({
  providedIn: 'root',
  useFactory: () => (isNativeShell() ? new NativeInAppBrowser() : new BrowserTab()),
})
export abstract class InAppBrowser {
  /** Ends when the user is back. Opens nothing but web pages, for addresses come from outside. */
  async open(page: WebPage): Promise<void> {
    if (/^https?:\/\//i.test(page.url)) await this.show(page);
  }

  protected abstract show(page: WebPage): Promise<void>;
}

class NativeInAppBrowser extends InAppBrowser {
  protected show({ closeAt, closeButton, isFree = false, url }: WebPage): Promise<void> {
    const options = {
      // On other phones a toolbar takes its place.
      location: isFree && isAndroid(),
      toolbar: isFree && !isAndroid(),
      hidden: Boolean(closeAt),
      closeButtonCaption: closeButton.caption,
      closeButtonColor: closeButton.color,
    };
    return new Promise((resolve) =>
      nativeLib.openBrowser(url, options, {
        loaded: (address) => {
          if (closeAt && address.startsWith(closeAt)) nativeLib.closeBrowser();
          else nativeLib.showBrowser();
        },
        failed: () => nativeLib.closeBrowser(),
        closed: resolve,
      }),
    );
  }
}

class BrowserTab extends InAppBrowser {
  protected show({ url }: WebPage): Promise<void> {
    window.open(url, '_blank', 'noopener');
    return new Promise((resolve) => setTimeout(resolve, TIME_IN_TAB));
  }
}

/** For specs: the user is back at once. */
export class FakeInAppBrowser extends InAppBrowser {
  readonly opened: WebPage[] = [];

  protected async show(page: WebPage): Promise<void> {
    this.opened.push(page);
  }
}
