import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { translate, TranslatePipe } from '@ngx-translate/core';
import { catchError, of } from 'rxjs';
import { Logger, LogLevel } from '@hb/base-ui/util';
import { ColumnComponent, StatusNavigationComponent, WebPageService } from '@hb/core/navigation';
import { ImprintService } from '@hb/menu/data';

/** Who publishes the app. */
@Component({
  selector: 'hb-imprint',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ColumnComponent, TranslatePipe],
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
  private readonly webPageService = inject(WebPageService);

  override readonly title = translate('IMPRINT.NAV_TITLE');

  protected readonly imprint = toSignal(
    inject(ImprintService)
      .loadImprint()
      .pipe(
        catchError((error: unknown) => {
          Logger.log(LogLevel.WARNING, 'ImprintComponent', 'Could not load the imprint:', error);
          return of(undefined);
        }),
      ),
  );

  /** On a phone a link would take the app's place. */
  protected openWebsite(event: Event, address: string): void {
    event.preventDefault();
    this.webPageService.open(address);
  }
}
