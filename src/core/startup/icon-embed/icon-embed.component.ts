import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  inject,
  input,
  OnInit,
} from '@angular/core';
import { Logger, LogLevel } from '@hb/base-ui/util';
import { DocumentService } from '../../storage/document.service';
import { DocumentType } from '../../storage/documents';
import { readSymbols } from './symbol-sheet';

const invalidIconsError = 'Icons could not be loaded or icons file is defect';

/** Puts the symbols into the page that every icon refers to. */
@Component({
  selector: 'hb-icon-embed',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
  // Not "display: none", which would take the gradients away.
  styles: `
    :host {
      position: absolute;
      z-index: -99999;
      width: 0;
      height: 0;
      overflow: hidden;
      visibility: hidden;
    }
  `,
  host: { 'aria-hidden': 'true' },
})
export class IconEmbedComponent implements OnInit {
  private readonly documentService = inject(DocumentService);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  /** Before the login, only the icons that came with the app can be had. */
  readonly calledBeforeLogin = input(false);

  ngOnInit(): void {
    void this.embedSheets();
  }

  private async embedSheets(): Promise<void> {
    const shipped = await this.loadSheet(true);
    this.embed(shipped);
    if (this.calledBeforeLogin()) return;
    const newest = await this.loadSheet(false);
    if (newest !== shipped) this.embed(newest);
  }

  private async loadSheet(localOnly: boolean): Promise<string | undefined> {
    const sheet = await this.documentService.loadNewestVersionOfDocumentByType<{
      content?: string;
    }>(DocumentType.ICONS, localOnly);
    return sheet?.data?.content;
  }

  /** In front of older sheets: of several symbols with one id the first counts. */
  private embed(markup = ''): void {
    const symbols = readSymbols(markup);
    if (!symbols.length) Logger.log(LogLevel.ERROR, 'IconEmbedComponent', invalidIconsError);
    const sheet = document.createElementNS('http://www.w3.org/2000/svg', 'svg');
    sheet.append(...symbols);
    this.host.prepend(sheet);
  }
}
