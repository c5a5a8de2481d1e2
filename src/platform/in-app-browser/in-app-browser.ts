import { Injectable } from '@angular/core';
import { nativeLib } from '../native-shell/native-lib';
import { isAndroid, isNativeShell } from '../native-shell/native-shell';

export interface WebPage {
  readonly url: string;
  readonly closeButton: { readonly caption: string; readonly color: string };
  /** Lets the user see where they are and look around. */
  readonly isFree?: boolean;
  /**
   * The way ends at an address that begins like this: then the page closes by itself, unseen. In a
   * browser the user closes the tab.
   */
  readonly closeAt?: string;
}

/** Nothing tells that a tab has been closed, so one looks now and then. */
const TIME_BETWEEN_LOOKS = 500;

/** Shows pages of the web above the app, or in a browser in a tab of their own. */
@Injectable({
  providedIn: 'root',
  useFactory: () => (isNativeShell() ? new NativeInAppBrowser() : new BrowserTab()),
})
export abstract class InAppBrowser {
  /**
   * Ends when the user is back; false if they have seen nothing, as the browser lets pages open only
   * right after a tap. Opens nothing but web pages, for addresses come from outside.
   */
  async open(page: WebPage): Promise<boolean> {
    return !/^https?:\/\//i.test(page.url) || this.show(page);
  }

  protected abstract show(page: WebPage): Promise<boolean>;
}

class NativeInAppBrowser extends InAppBrowser {
  protected show({ closeAt, closeButton, isFree = false, url }: WebPage): Promise<boolean> {
    const options = {
      // On other phones a toolbar takes its place.
      location: isFree && isAndroid(),
      toolbar: isFree && !isAndroid(),
      // A login that the maker still knows ends before there is anything to see.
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
        failed: () => nativeLib.closeBrowser(),
        closed: () => resolve(true),
      }),
    );
  }
}

class BrowserTab extends InAppBrowser {
  protected async show({ url }: WebPage): Promise<boolean> {
    const tab = window.open(url, '_blank');
    if (!tab) return false;
    // With "noopener" there would be nothing to look at.
    tab.opener = null;
    // A page that cuts itself off counts as closed, though the user is still there.
    while (!tab.closed || document.hidden) {
      await new Promise((resolve) => setTimeout(resolve, TIME_BETWEEN_LOOKS));
    }
    return true;
  }
}
