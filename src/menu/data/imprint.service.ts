/*
 * Loads the imprint from the newest document of its type and turns the untyped content into an
 * `Imprint`. The support address comes out of the same imprint, so both methods share one way of
 * loading and fail alike. Nothing is kept here: each call asks the document service again.
 */
import { inject, Injectable } from '@angular/core';
import { Read } from '@hb/base-ui/util';
import { DocumentService, DocumentType } from '@hb/core/storage';

/** Who publishes the app, and where users get help. */
export interface Imprint {
  readonly publisher_name?: string;
  readonly publisher_street?: string;
  readonly publisher_city?: string;
  readonly publisher_phone?: string;
  readonly publisher_mail?: string;
  readonly publisher_website?: string;
  readonly chairman?: string;
  readonly jurisdiction?: string;
  readonly management?: readonly string[];
  readonly identification_number?: string;
  readonly support_mail?: string;
}

/**
 * Names the reader for each field of `Imprint`. The fields are all optional, so a new one that is
 * left out here would still compile.
 */
const readImprint = Read.record<Imprint>({
  publisher_name: Read.text,
  publisher_street: Read.text,
  publisher_city: Read.text,
  publisher_phone: Read.text,
  publisher_mail: Read.text,
  publisher_website: Read.text,
  chairman: Read.text,
  jurisdiction: Read.text,
  management: Read.list(Read.text),
  identification_number: Read.text,
  support_mail: Read.text,
});

@Injectable({ providedIn: 'root' })
export class ImprintService {
  private readonly documentService = inject(DocumentService);

  /** Fails when there is no such document, or none that can be read. */
  async loadImprint(): Promise<Imprint> {
    const document = await this.documentService.loadNewestVersionOfDocumentByType<
      readonly unknown[]
    >(DocumentType.IMPRINT_CONTENT);
    // Only the first entry of the data counts. A missing document, missing data or an empty list
    // all hand undefined to the reader.
    const imprint = readImprint(document?.data?.[0], 'imprint');
    if (!imprint) throw new Error('There is no imprint');
    return imprint;
  }

  /** Empty when there is none. */
  async loadSupportEmail(): Promise<string> {
    // Empty stands only for an imprint without this address. When the imprint itself can't be
    // loaded, the error of `loadImprint` reaches the caller.
    return (await this.loadImprint()).support_mail ?? '';
  }
}
