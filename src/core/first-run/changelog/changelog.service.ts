/*
 * Loads the changelog document and the versions the user already knows, and opens a modal with the
 * releases above them. The known versions are raised in the same pass, before the modal is
 * created, so a later check finds these releases old. A failure on the way is logged and does not
 * reach the caller.
 */
import { inject, Injectable } from '@angular/core';
import { ModalService } from '@hb/base-ui/overlays';
import { Logger, LogLevel } from '@hb/base-ui/util';
import { LocalConfigurationService } from '../../database/local-configuration.service';
import { DocumentService } from '../../storage/document.service';
import { DocumentType } from '../../storage/documents';
import { type ChangelogEntry, readReleases } from './changelog-entry';
import {
  type ChangelogVersion,
  defaultChangelogVersions,
  filterLatestChangelogs,
  updateChangelogVersions,
} from './changelog-versions';

const VERSIONS = 'CHANGELOG_VERSION';

/** Tells the user of new releases, of each one once. */
@Injectable({ providedIn: 'root' })
export class ChangelogService {
  private readonly documentService = inject(DocumentService);
  private readonly localConfigurationService = inject(LocalConfigurationService);
  private readonly modalService = inject(ModalService);
  /**
   * Covers the time between a call and the creation of its modal, in which the modal stack is
   * still empty and a second call would get through.
   */
  private isChecking = false;

  /** While a modal is open nothing happens: the next call makes up for it. */
  async openChangelogModalIfNewChanges(): Promise<void> {
    if (this.modalService.modalStackCount !== 0 || this.isChecking) return;
    this.isChecking = true;
    try {
      // Loaded before the versions are touched: if this import fails, nothing has been stored and
      // the releases are still new at the next call.
      const { ChangelogModalComponent } = await import('./changelog-modal.component');
      const changelogs = await this.updateChangelog();
      if (changelogs.length) this.modalService.create(ChangelogModalComponent, { changelogs });
    } catch (error) {
      Logger.log(LogLevel.WARNING, 'ChangelogService', 'Could not look for new releases:', error);
    } finally {
      this.isChecking = false;
    }
  }

  /** Brings the new releases, which from now on count as known. */
  private async updateChangelog(): Promise<readonly ChangelogEntry[]> {
    const [document, stored] = await Promise.all([
      this.documentService.loadNewestVersionOfDocumentByType(DocumentType.CHANGELOG),
      this.localConfigurationService.readContent<readonly ChangelogVersion[]>(VERSIONS),
    ]);
    const releases = readReleases(document?.data, 'changelog') ?? [];
    const known = stored ?? defaultChangelogVersions;
    const updated = updateChangelogVersions(releases, known);
    // An unchanged array means that no release was newer, so there is nothing to write.
    if (updated !== known) this.localConfigurationService.writeContent(VERSIONS, updated);
    // Compares with the versions from before the update. Against the raised ones the result would
    // be empty.
    return filterLatestChangelogs(releases, known);
  }
}
