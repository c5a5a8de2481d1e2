import { inject, Injectable, isDevMode, type Provider } from '@angular/core';
import {
  MissingTranslationHandler,
  type MissingTranslationHandlerParams,
  provideMissingTranslationHandler,
  provideTranslateLoader,
  provideTranslateService,
  TranslateLoader,
  type TranslationObject,
} from '@ngx-translate/core';
import { from, type Observable } from 'rxjs';
import { deepPropertyUpdate, Logger, LogLevel } from '@hb/base-ui/util';
import { CommunicationService } from '../backend/communication.service';
import { LocalConfigurationService } from '../database/local-configuration.service';
import { ENVIRONMENT } from '../settings/environment';
import { type DocumentRecord, DocumentType, isDocumentContent } from './documents';

/** Loads the shipped table of a language and, over it, the newer texts that the backend once sent. */
@Injectable()
class StoredTranslateLoader implements TranslateLoader {
  private readonly environment = inject(ENVIRONMENT);
  private readonly communicationService = inject(CommunicationService);
  private readonly localConfigurationService = inject(LocalConfigurationService);

  getTranslation(language: string): Observable<TranslationObject> {
    return from(this.load(language));
  }

  private async load(language: string): Promise<TranslationObject> {
    const shipped = this.communicationService
      .loadLocalJson<TranslationObject>(`./assets/i18n/${language}.json`)
      .catch(() => ({}));
    const { defaultLanguage, useLocalLanguageFiles } = this.environment;
    if (language !== defaultLanguage || useLocalLanguageFiles) return shipped;
    const [texts, newer] = await Promise.all([shipped, this.readStored()]);
    return deepPropertyUpdate(texts, newer);
  }

  private async readStored(): Promise<TranslationObject> {
    const stored = await this.localConfigurationService
      .readContent<DocumentRecord>(DocumentType.LANGUAGE_FILE)
      .catch(() => undefined);
    return isDocumentContent(stored?.data) ? (stored.data as TranslationObject) : {};
  }
}

/**
 * A text without translation shows its key, but not while the texts are still on their way. It was
 * forgotten, so the journeys fail on it; `findText` is for those that may be missing.
 */
@Injectable()
class PatientTranslationHandler implements MissingTranslationHandler {
  handle({ key, translateService }: MissingTranslationHandlerParams): string {
    if (translateService.isLoading()) return '';
    if (isDevMode()) Logger.log(LogLevel.ERROR, 'Translations', `No text for "${key}"`);
    return key;
  }
}

export function provideTranslations(): Provider[] {
  return provideTranslateService({
    loader: provideTranslateLoader(StoredTranslateLoader),
    missingTranslationHandler: provideMissingTranslationHandler(PatientTranslationHandler),
  });
}
