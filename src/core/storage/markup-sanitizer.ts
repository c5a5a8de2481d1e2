import { inject, Injectable, Sanitizer, SecurityContext } from '@angular/core';
import { DomSanitizer } from '@angular/platform-browser';
import { TrustedOrigins } from '../settings/trusted-origins';

/** Attributes that make a browser load something. */
const sources = ['src', 'poster', 'background'];

/**
 * Stands behind every `innerHTML` of the app. Beside what Angular takes out of it, markup from a
 * document loads nothing from strange addresses, and its links leave the app where it is.
 */
@Injectable({ providedIn: 'root' })
export class MarkupSanitizer extends Sanitizer {
  private readonly domSanitizer = inject(DomSanitizer);
  private readonly trustedOrigins = inject(TrustedOrigins);

  sanitize(context: SecurityContext, value: object | string | null): string | null {
    const safe = this.domSanitizer.sanitize(context, value);
    return context === SecurityContext.HTML && safe?.includes('<') ? this.tame(safe) : safe;
  }

  private tame(markup: string): string {
    // A parsed document that is not shown loads nothing, so its addresses can be checked first.
    const { body } = new DOMParser().parseFromString(markup, 'text/html');
    for (const element of body.querySelectorAll('[src], [srcset], [poster], [background]')) {
      element.removeAttribute('srcset');
      for (const name of sources) {
        const address = element.getAttribute(name);
        if (address && !this.trustedOrigins.include(address)) element.removeAttribute(name);
      }
    }
    for (const link of body.querySelectorAll<HTMLAnchorElement>('a[href], area[href]')) {
      if (!link.protocol.startsWith('http')) continue;
      link.target = '_blank';
      link.rel = 'noopener';
    }
    return body.innerHTML;
  }
}
