import { inject, Injectable } from '@angular/core';
import { handleError, Logger, LogLevel, Read } from '@hb/base-ui/util';
import { acceptGone } from '../backend/accept-gone';
import { CommunicationService } from '../backend/communication.service';
import { HttpMethod, type HttpResult, HttpStatus } from '../backend/http-result';
import { RestEndpoint } from '../backend/rest-endpoint';
import { LocalConfigurationService } from '../database/local-configuration.service';
import { StoreService } from '../store/store.service';

const TAG = 'RemoteConfigurationService';

/** A namespace on this phone: the values of each entry by its id. */
export type NamespaceEntries = Record<string, unknown>;

interface LocalCopy {
  readonly entries?: NamespaceEntries;
  readonly version?: string;
}

/**
 * Settings that belong to the home and look the same on every phone. The backend keeps them in
 * namespaces; each has a copy here. To show what is in one, `getNamespace` loads it again only when the
 * backend's version differs.
 */
@Injectable({ providedIn: 'root' })
export class RemoteConfigurationService {
  private readonly communicationService = inject(CommunicationService);
  private readonly localConfigurationService = inject(LocalConfigurationService);
  private readonly store = inject(StoreService);

  /** The newest entries that can be had: absent when there are none, null without gateway. */
  async getNamespace(namespace: string): Promise<NamespaceEntries | null | undefined> {
    const gateway = this.getGatewayUid();
    if (!gateway) {
      const text = 'No gatewayUid available to get remote configuration from!';
      Logger.log(LogLevel.ERROR, TAG, text);
      return null;
    }
    const remoteVersion = await this.getRemoteVersion(namespace, gateway);
    const local = await this.readCopy(namespace, gateway).catch((error: unknown): LocalCopy => {
      if (remoteVersion == null) throw error;
      return {}; // The backend has everything that the copy had.
    });
    if (!this.isNewerVersionAvailable(local.version, remoteVersion)) return local.entries;
    return (await this.fetchNamespace(namespace)) ?? local.entries;
  }

  /** The entries that this phone has, without asking the backend. Absent when it has none. */
  async getKnownNamespace(namespace: string): Promise<NamespaceEntries | undefined> {
    const gateway = this.getGatewayUid();
    return gateway ? (await this.readCopy(namespace, gateway)).entries : undefined;
  }

  /** Loads the entries from the backend and keeps them. Null when that fails. */
  fetchNamespace(namespace: string): Promise<NamespaceEntries | null> {
    const text = `No namespace was created for ${namespace} yet.`;
    return this.download(namespace).catch(handleError(text));
  }

  /**
   * The backend's entries as they are now, for changing some of them. Fails when they cannot be had,
   * where `getNamespace` would give older ones. A namespace that does not exist yet is created, for
   * single entries need one.
   */
  async loadNamespace(namespace: string): Promise<NamespaceEntries> {
    const entries = await this.download(namespace).catch(async (error: HttpResult) => {
      if (error.code !== HttpStatus.NOT_FOUND) throw error;
      await this.updateNamespace(namespace, []);
      return {};
    });
    if (!entries) throw new Error(`Loading namespace ${namespace} failed!`);
    return entries;
  }

  /** Replaces the whole namespace, at the backend and then here. Fails when the backend does. */
  async updateNamespace<T extends object>(
    namespace: string,
    items: readonly T[],
    idKey = 'id',
  ): Promise<HttpResult> {
    const gateway = this.getGatewayUid();
    if (!gateway) throw new Error(`Updating namespace ${namespace} failed!`);
    const body = items.map((item) => ({ id: idOf(item, idKey), values: item }));
    try {
      const reply = await this.communicationService.requestInTime(
        HttpMethod.POST,
        this.getUrl(gateway, namespace),
        body,
        { 'Content-Type': 'application/json' },
      );
      const version = versionOf(reply);
      if (version) await this.keep(namespace, toEntries(items, idKey), version, gateway);
      return reply;
    } catch (error) {
      const text = `Could not update namespace ${namespace} - request failed!`;
      Logger.log(LogLevel.ERROR, TAG, text, error);
      throw error;
    }
  }

  /**
   * Writes one entry and leaves those of other phones alone. This phone's copy stays as it is: the
   * version that comes with the answer may include entries that it lacks.
   */
  async addItemToNamespace(namespace: string, id: string, values: object): Promise<void> {
    const url = this.getEntryUrl(namespace, id);
    const header = { 'Content-Type': 'application/json' };
    await this.communicationService.requestInTime(HttpMethod.POST, url, { values }, header);
  }

  async removeItemInNamespace(namespace: string, id: string): Promise<void> {
    const url = this.getEntryUrl(namespace, id);
    await this.communicationService.requestInTime(HttpMethod.DELETE, url).catch(acceptGone);
  }

  /** Versions have no order: any difference counts as newer. */
  isNewerVersionAvailable(localVersion?: string, remoteVersion?: string): boolean {
    return remoteVersion != null && remoteVersion !== localVersion;
  }

  private getGatewayUid(): string | null {
    return this.store.getState().app.selectedGateway?.uuid ?? null;
  }

  private getUrl(gateway: string, namespace: string, ...entry: readonly string[]): string {
    const path = [gateway, 'namespaces', namespace, ...entry].map(encodeURIComponent).join('/');
    return RestEndpoint.STORAGE_SERVICE_CONFIG + path;
  }

  private getEntryUrl(namespace: string, id: string): string {
    const gateway = this.getGatewayUid();
    if (!gateway) throw new Error(`There is no gateway for entry ${id} of namespace ${namespace}`);
    return this.getUrl(gateway, namespace, id);
  }

  private async getRemoteVersion(namespace: string, gateway: string): Promise<string | undefined> {
    try {
      const url = this.getUrl(gateway, namespace);
      return versionOf(await this.communicationService.requestInTime(HttpMethod.HEAD, url));
    } catch (error) {
      const text = `Could not get remote version for namespace ${namespace}. Falling back to local data. Error: `;
      Logger.log(LogLevel.ERROR, TAG, text, error);
      return undefined;
    }
  }

  private async download(namespace: string): Promise<NamespaceEntries | null> {
    const gateway = this.getGatewayUid();
    if (!gateway) return null;
    const url = this.getUrl(gateway, namespace);
    const reply = await this.communicationService.requestInTime(HttpMethod.GET, url);
    const version = versionOf(reply);
    if (!version) return null;
    const items = readItems(reply.content, namespace);
    if (!items) throw new Error('The backend sent no list of entries');
    const entries = Object.fromEntries(
      items.flatMap(({ id, values }) => (id && values ? [[id, values]] : [])),
    );
    await this.keep(namespace, entries, version, gateway);
    return entries;
  }

  /** Stores a copy. Its version comes last: beside older entries it would pass them off as new. */
  private async keep(
    namespace: string,
    entries: NamespaceEntries,
    version: string,
    gateway: string,
  ): Promise<void> {
    try {
      await this.localConfigurationService.writeAndWait(namespace, entries);
    } catch (error) {
      Logger.log(LogLevel.ERROR, TAG, `Could not keep namespace ${namespace}:`, error);
      return;
    }
    this.localConfigurationService.writeContent(gatewayKey(namespace), gateway);
    this.localConfigurationService.writeContent(versionKey(namespace), version);
  }

  /** This phone's copy of a namespace. One that belongs to another home counts as none. */
  private async readCopy(namespace: string, gateway: string): Promise<LocalCopy> {
    const [entries, version, owner] = await Promise.all([
      this.localConfigurationService.readContent<NamespaceEntries>(namespace),
      this.localConfigurationService.readContent<string>(versionKey(namespace)),
      this.localConfigurationService.readContent<string>(gatewayKey(namespace)),
    ]);
    return owner === gateway ? { entries, version } : {};
  }
}

const readItems = Read.list(
  Read.record<{ readonly id?: string; readonly values?: object }>({
    id: Read.text,
    values: Read.record({}),
  }),
);

const versionKey = (namespace: string) => `${namespace}-version`;
const gatewayKey = (namespace: string) => `${namespace}-gateway`;

function versionOf(reply: HttpResult): string | undefined {
  return reply.headers?.['x-data-version'];
}

function idOf(item: object, idKey: string): string {
  return (item as Record<string, string>)[idKey];
}

function toEntries(items: readonly object[], idKey: string): NamespaceEntries {
  return Object.fromEntries(items.map((item) => [idOf(item, idKey), item]));
}
