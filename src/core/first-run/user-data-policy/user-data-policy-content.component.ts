/*
 * Loads the newest privacy document and lays out its flat fields as headings, paragraphs and
 * contact lines. Until there is a value, the template shows the load state instead, which gets the
 * same content object. Two size observations feed one output, from which a parent can learn that
 * the statement has grown or that its frame has changed. The document decides what appears: a
 * section without a title is left out together with its texts.
 */
import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  ElementRef,
  inject,
  output,
  viewChild,
} from '@angular/core';
import { Logger, LogLevel } from '@hb/base-ui/util';
import { ContentStateComponent } from '../../navigation/load-state/content-state.component';
import { PageContent } from '../../navigation/load-state/page-content';
import { DocumentService } from '../../storage/document.service';
import { DocumentType } from '../../storage/documents';

/** The document's fields: each text category may have several fields that contain its name. */
const sections = [
  { title: 'DESCRIPTION_PRIVACY_POLICY_TITLE', texts: 'DESCRIPTION_PRIVACY_POLICY_TEXT' },
  { title: 'RETELLING_PERSONAL_DATA_TITLE', texts: 'RETELLING_PERSONAL_DATA_TEXT' },
  { title: 'USING_COOKIES_TITLE', texts: 'USING_COOKIES_TEXT' },
  { title: 'WEB_ANALYTICS_TITLE', texts: 'WEB_ANALYTICS_TEXT' },
  { title: 'SECURITY_ARRANGEMENTS_TITLE', texts: 'SECURITY_ARRANGEMENTS_TEXT' },
  { title: 'HEARTH_BLOOM_POLICY_TITLE', texts: 'HEARTH_BLOOM_POLICY_TEXT' },
  { title: 'HEARTH_BLOOM_POLICY_ALEXA_TITLE', texts: 'HEARTH_BLOOM_POLICY_ALEXA_TEXT' },
  { title: 'REVOCATION_CONSENT_TITLE', texts: 'REVOCATION_CONSENT_TEXT' },
];
/**
 * The lines appear in this order, and only below the title for questions. A field that the
 * document lacks still takes up an empty line.
 */
const contactLines = [
  'BRAND_POLICY_DESCRIPTION',
  'BRAND_POLICY_NAME',
  'BRAND_POLICY_JOB',
  'BRAND_POLICY_PERSON',
  'BRAND_POLICY_STREET',
  'BRAND_POLICY_LOCATION',
  'BRAND_POLICY_PHONE',
  'BRAND_POLICY_FAX',
  'BRAND_POLICY_EMAIL',
  'BRAND_POLICY_WEB',
];

/** The privacy statement. */
@Component({
  selector: 'hb-user-data-policy-content',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ContentStateComponent],
  template: `
    <div #statement>
      @if (content.value(); as content) {
        @for (section of sections; track section.title) {
          @if (content[section.title]; as title) {
            @if ($first) {
              <h2 [innerHTML]="title"></h2>
            } @else {
              <h2>{{ title }}</h2>
            }
            @for (text of textsOf(content, section.texts); track $index) {
              <p [innerHTML]="text"></p>
            }
          }
        }
        @if (content['QUESTIONS_ABOUT_POLICY']; as title) {
          <h2>{{ title }}</h2>
          @for (line of contactLines; track line) {
            <div class="hb-user-data-policy-content__contact">{{ content[line] }}</div>
          }
        }
      } @else {
        <hb-content-state textKey="PRIVACY.ERROR" [content]="content" />
      }
    </div>
  `,
  styles: `
    :host {
      display: block;
      overflow-wrap: break-word;
    }

    h2 {
      margin: 24px 0 8px;

      &:first-child {
        margin-top: 0;
      }
    }

    p {
      margin-bottom: 12px;
    }

    .hb-user-data-policy-content__contact {
      min-height: 24px;
    }
  `,
})
export class UserDataPolicyContentComponent {
  private readonly documentService = inject(DocumentService);

  /** Comes when the statement is laid out, and whenever it or the space for it changes its size. */
  readonly resized = output();

  /**
   * A failed load is logged here as a warning. The template passes the whole object on, so that
   * the load state can follow it while there is no value.
   */
  readonly content = new PageContent(
    () => this.load(),
    (error) => Logger.log(LogLevel.WARNING, 'UserDataPolicyContentComponent', String(error)),
  );

  protected readonly sections = sections;
  protected readonly contactLines = contactLines;
  private readonly statement = viewChild.required<ElementRef<HTMLElement>>('statement');

  constructor() {
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    const observer = new ResizeObserver(() => this.resized.emit());
    // Without this the observer could still fire after the component is gone, and an output must
    // not emit then.
    inject(DestroyRef).onDestroy(() => observer.disconnect());
    // The view child can be measured only once the view has been rendered.
    afterNextRender(() => {
      // Both elements are needed. The host changes with the space it is given, but when its height
      // is fixed from outside, only the inner element grows as the text arrives.
      observer.observe(host);
      observer.observe(this.statement().nativeElement);
    });
  }

  /**
   * Finds the texts by part of the key, in the order of the document: "USING_COOKIES_TEXT" also
   * matches a key such as "USING_COOKIES_TEXT_2". Empty texts are dropped. No category name may be
   * contained in a key of another one, or its text would appear twice; "HEARTH_BLOOM_POLICY_TEXT"
   * is not part of "HEARTH_BLOOM_POLICY_ALEXA_TEXT".
   */
  protected textsOf(content: Readonly<Record<string, string>>, category: string): string[] {
    return Object.entries(content)
      .filter(([key, text]) => key.includes(category) && text)
      .map(([, text]) => text);
  }

  private async load(): Promise<Readonly<Record<string, string>>> {
    const document = await this.documentService.loadNewestVersionOfDocumentByType<
      Record<string, string>
    >(DocumentType.DATA_PRIVACY_CONTENT);
    // Turns a missing document into a failed load, so that the error state appears instead of an
    // empty page.
    if (!document?.data) throw new Error('There is no privacy statement');
    return document.data;
  }
}
