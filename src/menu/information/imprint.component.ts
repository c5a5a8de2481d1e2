/*
 * Wraps the loading of the imprint in a page content for the template, and opens websites through
 * the web page service rather than by following the link. What the imprint says comes from the
 * imprint service; nothing of it is kept here.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { translate, TranslatePipe } from '@ngx-translate/core';
import { Logger, LogLevel } from '@hb/base-ui/util';
import {
  ColumnComponent,
  ContentStateComponent,
  PageContent,
  StatusNavigationComponent,
  WebPageService,
} from '@hb/core/navigation';
import { ImprintService } from '@hb/menu/data';

/** Who publishes the app. */
@Component({
  selector: 'hb-imprint',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ColumnComponent, ContentStateComponent, TranslatePipe],
  templateUrl: './imprint.component.html',
  styles: `
    section {
      margin-bottom: 8px;
    }

    h2 {
      margin-bottom: 4px;
      font-size: 16px;
    }

    a {
      text-decoration: none;
    }
  `,
})
export class ImprintComponent extends StatusNavigationComponent {
  private readonly imprintService = inject(ImprintService);
  private readonly webPageService = inject(WebPageService);

  override readonly title = translate('IMPRINT.NAV_TITLE');

  /**
   * The first function loads, the second gets the error if that fails, which is logged as a
   * warning.
   */
  protected readonly content = new PageContent(
    () => this.imprintService.loadImprint(),
    (error) =>
      Logger.log(LogLevel.WARNING, 'ImprintComponent', 'Could not load the imprint:', error),
  );

  /** On a phone a link would take the app's place. */
  protected openWebsite(event: Event, address: string): void {
    // Stops the browser from following the link itself, in addition to the call below.
    event.preventDefault();
    this.webPageService.open(address);
  }
}
