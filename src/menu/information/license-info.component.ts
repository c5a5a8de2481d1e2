/*
 * Loads the newest licence document, reads it as a list and shows it in growing portions. Two
 * sources ask for more rows: scrolling inside the component, and the column reporting that its end
 * is in view. Both pass through one throttle and raise a step count, from which the visible part
 * of the list is computed. Without a readable list, the content state takes the place of the rows.
 */
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { asyncScheduler, fromEvent, merge, Subject, throttleTime } from 'rxjs';
import { BaseView } from '@hb/base-ui/navigation';
import { Read } from '@hb/base-ui/util';
import { ListViewAccordionGroupComponent, ListViewComponent } from '@hb/controls';
import { ContentStateComponent, PageContent, titleBar } from '@hb/core/navigation';
import { DocumentService, DocumentType } from '@hb/core/storage';
import { EndlessColumnComponent } from '../endless-column.component';

/** Type and text are markup. */
interface License {
  readonly name?: string;
  readonly licenseType?: string;
  readonly licenseText?: string;
}

const readLicenses = Read.list(
  Read.record<License>({ name: Read.text, licenseType: Read.text, licenseText: Read.text }),
);

/** So many more rows come with each step, and steps not more often than that. */
const STEP = 25;
/**
 * In milliseconds, as the throttle expects it.
 */
const STEP_PAUSE = 800;

/** The licences of what the app is made of. Scrolling brings more of them. */
@Component({
  selector: 'hb-license-info',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    ContentStateComponent,
    EndlessColumnComponent,
    ListViewAccordionGroupComponent,
    ListViewComponent,
  ],
  template: `
    <hb-endless-column (endReached)="endReached$.next()">
      @if (licenses.value()) {
        <hbc-list-view isCard>
          @for (license of displayedLicenses(); track $index) {
            <hbc-list-view-accordion-group
              customStyle="higher-lines light-background"
              [caption]="license.name"
              [expanded]="false"
            >
              <div class="hb-license-info__text">
                @if (license.licenseType; as type) {
                  <h3 [innerHTML]="type"></h3>
                }
                @if (license.licenseText; as text) {
                  <div [innerHTML]="text"></div>
                }
              </div>
            </hbc-list-view-accordion-group>
          }
        </hbc-list-view>
      } @else {
        <hb-content-state textKey="LICENSE_INFO.ERROR_MESSAGE" [content]="licenses" />
      }
    </hb-endless-column>
  `,
  styles: `
    .hb-license-info__text {
      padding: 16px;
      font-size: 14px;
    }
  `,
})
export class LicenseInfoComponent extends BaseView {
  override readonly navigationItem = titleBar(this, 'LICENSE_INFO.NAV_TITLE');

  private readonly documentService = inject(DocumentService);

  protected readonly licenses = new PageContent(
    async () => {
      const type = DocumentType.LICENSE_CONTENT;
      const document = await this.documentService.loadNewestVersionOfDocumentByType(type);
      // Null keeps the value falsy, so that the template shows the content state and not an empty
      // card.
      return readLicenses(document?.data, 'licenses') ?? null;
    },
    () => undefined,
  );
  /**
   * Starts at one, so the first 25 rows show as soon as the list is there.
   */
  private readonly steps = signal(1);
  /**
   * A slice may reach past the end: of 60 licences, the third step asks for 75 and gets 60.
   */
  protected readonly displayedLicenses = computed(() =>
    this.licenses.value()?.slice(0, STEP * this.steps()),
  );

  protected readonly endReached$ = new Subject<void>();

  constructor() {
    super();
    // Ahead of the end, so that the list need not stop there.
    const scroll$ = fromEvent(this.elementRef.nativeElement, 'scroll', { capture: true });
    // Scroll events of an element do not bubble, so the host hears those of the column inside it
    // by capturing them. The throttle lets the first event through at once and the latest one
    // after the pause. Without that trailing one, a report that the end is in view could get lost
    // during the pause, and a list too short to scroll would stop growing.
    merge(scroll$, this.endReached$)
      .pipe(
        throttleTime(STEP_PAUSE, asyncScheduler, { leading: true, trailing: true }),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.loadNextLicenses());
  }

  private loadNextLicenses(): void {
    // Until the list has loaded its length counts as 0, so early scrolling adds no steps.
    const { length } = this.licenses.value() ?? [];
    // Ends once the rows cover the list: with 60 licences, 25 and 50 are below the length and 75
    // is not.
    if (STEP * this.steps() < length) this.steps.update((steps) => steps + 1);
  }
}
