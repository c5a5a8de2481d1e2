/*
 * Builds the list of things a user can add by loading the wizard document and the uids the gateway
 * supports side by side, then keeping the types found in both. The steps hand on either a
 * repository or an error type. An error type turns into a message to the user and a null, and the
 * store receives the outcome in both cases.
 */
import { inject, Injectable } from '@angular/core';
import { catchError, defer, forkJoin, map, type Observable, of, retry, tap, timeout } from 'rxjs';
import { Logger, LogLevel, Read } from '@hb/base-ui/util';
import { CommunicationService, createMessage } from '@hb/core/backend';
import { ENVIRONMENT } from '@hb/core/settings';
import { DocumentService, DocumentType } from '@hb/core/storage';
import { BindingErrorType } from './binding-outcome';
import { BindingActions } from './binding.actions';
import { BindingRequestType } from './media-types';
import { readCategories } from './read-thing-repository';
import type { RepositoryCategory, ThingRepository } from './wizard-document';
import { WizardNoticeService } from './wizard-notice.service';

const TAG = 'ThingRepositoryService';
/**
 * One more request after a pause of 2000 ms, so two at most. The pause counts towards the time
 * limit of the whole load.
 */
const RETRIES = { count: 1, delay: 2000 };
const readUIDs = Read.list(Read.text);

/** Loads what can be added to the home: what the document describes and the gateway knows. */
@Injectable()
export class ThingRepositoryService {
  private readonly bindingActions = inject(BindingActions);
  private readonly communicationService = inject(CommunicationService);
  private readonly documentService = inject(DocumentService);
  private readonly noticeService = inject(WizardNoticeService);
  private readonly timeToAnswer = inject(ENVIRONMENT).globals.gatewayResponseTimeout;

  /** Emits once, with the repository in the store. Null when there is none, and the user has been told. */
  loadThingRepository(): Observable<ThingRepository | null> {
    // The document starts loading with the call, the request to the gateway only with the
    // subscription. To try again, call the method anew, since a second subscription would reuse
    // the first document promise. A rejected document load is caught below like the timeout and
    // gets the same error type.
    return forkJoin([this.loadCategories(), this.loadSupportedUIDs()]).pipe(
      timeout(this.timeToAnswer),
      map(([categories, uids]) => combine(categories, uids)),
      catchError(() => of(BindingErrorType.REPOSITORY_TIMEOUT)),
      map((result) => {
        // Error types are strings and a repository is an object, which is enough to tell them
        // apart.
        if (typeof result !== 'string') return result;
        this.tellOfFailure(result);
        return null;
      }),
      tap((repository) => this.bindingActions.setThingRepository(repository)),
    );
  }

  /** A document without a single sound entry must not hide the one that came with the app. */
  private async loadCategories(): Promise<readonly RepositoryCategory[]> {
    const categories = await this.readDocument(false);
    return categories.length > 0 ? categories : this.readDocument(true);
  }

  private async readDocument(isShipped: boolean): Promise<readonly RepositoryCategory[]> {
    const document = await this.documentService.loadNewestVersionOfDocumentByType(
      DocumentType.WIZARD,
      isShipped,
    );
    // Data that cannot be read counts as an empty list, and categories without types are dropped,
    // so the length alone tells the caller whether the document is of use.
    const categories = readCategories(document?.data, 'wizards') ?? [];
    return categories.filter(({ thingTypes }) => thingTypes.length > 0);
  }

  private loadSupportedUIDs(): Observable<readonly string[] | null> {
    // Makes the retry create and send a new message. An answer without a readable list is not
    // asked for again, as it is checked after the retry, and gives null like a failed request.
    return defer(() =>
      this.communicationService.requestContent(
        createMessage(BindingRequestType.GET_SUPPORTED_THING_TYPE_UIDS),
      ),
    ).pipe(
      retry(RETRIES),
      map(({ body }) => readUIDs(body.result, 'supported types') ?? null),
      catchError((error: unknown) => {
        Logger.log(LogLevel.ERROR, TAG, 'Could not fetch remote valid thing type UIDs', error);
        return of(null);
      }),
    );
  }

  /**
   * The keys contain the error type, so a new one needs a title and a text of its own.
   */
  private tellOfFailure(errorType: BindingErrorType): void {
    Logger.log(LogLevel.ERROR, TAG, `${errorType} in thing repository service.`);
    this.noticeService.show({
      type: 'warning',
      title: `THING_BINDING.ERROR.${errorType}.TITLE`,
      message: `THING_BINDING.ERROR.${errorType}.TEXT`,
      confirm: 'THING_BINDING.MODAL_CONFIRM',
    });
  }
}

function combine(
  categories: readonly RepositoryCategory[],
  supportedUIDs: readonly string[] | null,
): ThingRepository | BindingErrorType {
  // Null means no usable answer, whereas an empty list passes and ends as
  // REPOSITORY_NO_THING_TYPES if there are categories. This check comes first, so it wins when the
  // document is missing too.
  if (!supportedUIDs) return BindingErrorType.REPOSITORY_NO_GATEWAY_CONNECTION;
  if (categories.length === 0) return BindingErrorType.REPOSITORY_NO_INTERNET_CONNECTION;
  const uids = new Set(supportedUIDs);
  // With plug as the only supported uid, a category of plug and big plug keeps plug, and one with
  // just a lamp disappears. The copies leave the loaded categories unchanged.
  const supported = categories
    .map((category) => ({
      ...category,
      thingTypes: category.thingTypes.filter(({ uid }) => uids.has(uid)),
    }))
    .filter(({ thingTypes }) => thingTypes.length > 0);
  return supported.length > 0
    ? { categories: supported }
    : BindingErrorType.REPOSITORY_NO_THING_TYPES;
}
