import { inject, Injectable } from '@angular/core';
import { TranslateService, type TranslationObject } from '@ngx-translate/core';
import { Logger, LogLevel, withTimeout } from '@hb/base-ui/util';
import { CommunicationService } from '../backend/communication.service';
import { type HttpResult, HttpStatus } from '../backend/http-result';
import { RestEndpoint } from '../backend/rest-endpoint';
import { LocalConfigurationService } from '../database/local-configuration.service';
import { ENVIRONMENT } from '../settings/environment';
import { TrustedOrigins } from '../settings/trusted-origins';
import {
  type DocumentRecord,
  DocumentType,
  documentTypeVersions,
  isDocumentContent,
  localDocumentPaths,
} from './documents';

const TAG = 'DocumentService';
/** How long the backend may take, in ms. After that, the copy on this phone is shown. */
const LONGEST_WAIT = 3000;

/** Where a document came from, as the log names it. */
type DocumentSource = 'Remote' | 'Local Storage' | 'Local Assets';

/** Finds the newest usable copy of a document: the backend's, the stored one or the shipped one. */
@Injectable({ providedIn: 'root' })
export class DocumentService {
  private readonly communicationService = inject(CommunicationService);
  private readonly environment = inject(ENVIRONMENT);
  private readonly localConfigurationService = inject(LocalConfigurationService);
  private readonly translateService = inject(TranslateService);
  /** Files that came with the app, by path. They stay the same while it runs. */
  private readonly shippedFiles = new Map<string, Promise<unknown>>();
  private readonly trustedOrigins = inject(TrustedOrigins);

  /** Null when there is no such document. With `localOnly` the shipped copy alone counts. Never fails. */
  loadNewestVersionOfDocumentByType<T>(
    type: DocumentType,
    localOnly = false,
  ): Promise<DocumentRecord<T> | null> {
    const document = localOnly ? this.loadShipped(type) : this.loadNewest(type);
    return document as Promise<DocumentRecord<T> | null>;
  }

  /** Gives the app the newest texts. */
  async updateTranslation(): Promise<void> {
    const { defaultLanguage, useLocalLanguageFiles } = this.environment;
    const table = await this.loadNewestVersionOfDocumentByType<TranslationObject>(
      DocumentType.LANGUAGE_FILE,
      useLocalLanguageFiles,
    );
    if (!table?.data) return;
    // Merged, so that texts which only the app itself knows stay.
    this.translateService.setTranslation(defaultLanguage, table.data, true);
    this.translateService.use(defaultLanguage);
  }

  /** The path of the shipped file, else the backend's address, else an empty text. */
  async findAvailableResourcesPath(
    type: string,
    localFolder: string,
    externalPath: string,
  ): Promise<string> {
    const { localPath, url } = this.locate(localFolder, externalPath);
    if (await exists(this.readFile(localPath), warnOf(type, 'Local Assets'))) return localPath;
    this.shippedFiles.delete(localPath);
    if (!url) return '';
    const asking = this.communicationService.headRequest(url);
    return (await exists(asking, warnOf(type, 'Remote'))) ? url : '';
  }

  /** The content of the shipped file, else of the backend's, else null. */
  async downloadResourceFromPath<T>(
    type: string,
    localFolder: string,
    externalPath: string,
  ): Promise<DocumentRecord<T> | null> {
    const { localPath, url } = this.locate(localFolder, externalPath);
    const data = await this.readShipped(type, localPath);
    const document = data ? { version: '', data } : url ? await this.download(type, url) : null;
    return document as DocumentRecord<T> | null;
  }

  private async loadNewest(type: DocumentType): Promise<DocumentRecord | null> {
    const reading = this.localConfigurationService.readContent<DocumentRecord>(type);
    const stored = await reading.catch(warnOf(type, 'Local Storage'));
    const renewing = this.renew(type, stored?.version);
    const remote = await withTimeout(renewing, LONGEST_WAIT, 'too slow').catch(
      warnOf(type, 'Remote'),
    );
    if (remote) return remote;
    // The shipped copy is never stored: it would hide the one of the next version of the app.
    return isDocumentContent(stored?.data) ? stored! : this.loadShipped(type);
  }

  /** Also keeps a document that comes too late to be shown. */
  private async renew(type: DocumentType, version?: string): Promise<DocumentRecord | null> {
    const remote = await this.download(type, documentUrl(type, version));
    if (remote) this.localConfigurationService.writeContent(type, remote);
    return remote;
  }

  private async loadShipped(type: DocumentType): Promise<DocumentRecord | null> {
    const path = localDocumentPaths[type];
    return path ? { version: '', data: await this.readShipped(type, path) } : null;
  }

  private async readShipped(type: string, path: string): Promise<object | undefined> {
    const content = await this.readFile(path).catch(warnOf(type, 'Local Assets'));
    if (isDocumentContent(content)) return content;
    this.shippedFiles.delete(path);
    return undefined;
  }

  /**
   * Reads a shipped file once. When it is of no use, delete it from `shippedFiles` to read it
   * again.
   */
  private readFile(path: string): Promise<unknown> {
    const reading = this.shippedFiles.get(path) ?? this.communicationService.loadLocalJson(path);
    this.shippedFiles.set(path, reading);
    return reading;
  }

  private async download(type: string, url: string): Promise<DocumentRecord | null> {
    const reply = await this.communicationService.getRequest(url).catch(warnOf(type, 'Remote'));
    if (reply?.code !== HttpStatus.OK || !isDocumentContent(reply.content)) return null;
    return { version: reply.headers?.['x-data-version'] ?? '', data: reply.content };
  }

  private locate(localFolder: string, externalPath: string): Resource {
    // The file's name has at least three characters.
    const fileName = /^.*\/(.{3,})$/.exec(externalPath)?.[1];
    if (!fileName) return { localPath: localFolder, url: '' };
    const isOnBackend = externalPath.startsWith('/');
    const url = isOnBackend ? this.environment.backendUrl + externalPath : externalPath;
    return {
      localPath: localFolder + fileName,
      url: this.trustedOrigins.include(url) ? url : '',
    };
  }
}

/** A picture or animation, shipped with the app or kept by the backend. */
interface Resource {
  readonly localPath: string;
  readonly url: string;
}

function documentUrl(type: DocumentType, knownVersion: string | undefined): string {
  const query = new URLSearchParams({
    documentType: type,
    documentTypeVersion: documentTypeVersions[type],
    ...(knownVersion && { releasedAfter: knownVersion }),
  });
  return `${RestEndpoint.DOCUMENTS}?${query}`;
}

function warnOf(type: string, source: DocumentSource): (error: unknown) => undefined {
  return (error) => {
    const message = error instanceof Error ? error.message : (error as HttpResult).code;
    Logger.log(LogLevel.WARNING, TAG, `Could not load ${type} from ${source}: ${message}`);
  };
}

/**
 * A file that is there but no JSON, such as a picture, fails when it is parsed: with a `SyntaxError`,
 * or in Safari's engine with a `DOMException` of that name.
 */
async function exists(reading: Promise<unknown>, warn: (error: unknown) => void): Promise<boolean> {
  try {
    await reading;
    return true;
  } catch (error) {
    if ((error as Error).name === 'SyntaxError') return true;
    warn(error);
    return false;
  }
}
