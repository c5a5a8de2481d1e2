import { inject, Injectable } from '@angular/core';
import { handleError, Logger, LogLevel } from '@hb/base-ui/util';
import { CommunicationService } from '../backend/communication.service';
import type { HttpResult } from '../backend/http-result';
import { RestEndpoint } from '../backend/rest-endpoint';
import { StoreService } from '../store/store.service';
import { FileService } from './file.service';
import { addBase64Prefix, type ImageRecord, readPicture, removeBase64Prefix } from './images';

const TAG = 'ImageService';
const FILE_CONTEXT = 'images';

/**
 * Keeps the users' pictures in three places: at the backend for all phones of the home, in a file
 * so that they show at once, and in memory. Directories are relative to the one of all pictures.
 */
@Injectable({ providedIn: 'root' })
export class ImageService {
  private readonly communicationService = inject(CommunicationService);
  private readonly fileService = inject(FileService);
  private readonly store = inject(StoreService);
  private readonly imagesById = new Map<string, ImageRecord>();

  getGatewayUid(): string | null {
    return this.store.getState().app.selectedGateway?.uuid ?? null;
  }

  /** Takes a picture into memory. One without id is uploaded first, one without content loaded. */
  saveImage(image: ImageRecord, directory?: string): void {
    if (image.id && image.base64) this.imagesById.set(image.id, image);
    else if (image.id) void this.retrieveImage(image, directory);
    else if (image.base64) void this.persistImage(image, directory);
  }

  /** Null when there is no such picture. */
  async loadImage(image: ImageRecord, directory?: string): Promise<ImageRecord | null> {
    if (!image.id) return null;
    return this.imagesById.get(image.id) ?? this.retrieveImage(image, directory);
  }

  /** Loads a picture from its file, else from the backend. */
  async retrieveImage(image: ImageRecord, directory?: string): Promise<ImageRecord | null> {
    const { id } = image;
    if (!id) {
      throw new Error('ImageService.loadImage: no image id given to load from local cache');
    }
    try {
      const stored = await this.readImageFile(id, directory);
      const found = stored ?? (await this.download(image, directory));
      return found && this.remember({ ...found, id });
    } catch (error) {
      const text = `ImageService.retrieveImage: Image with id ${id} is not available`;
      Logger.log(LogLevel.ERROR, TAG, text, error);
      return null;
    }
  }

  /** Uploads a picture. Brings its new id, or null when that failed. */
  async persistImage(
    image: ImageRecord,
    directory?: string,
    contentType = 'text/plain',
    url = this.getBaseUrl(),
  ): Promise<string | null> {
    if (!image.base64 || !url) return null;
    const text = `ImageService.uploadImage: error for id ${image.id ?? ''}`;
    return this.upload(image, directory, contentType, url).catch(handleError(text));
  }

  /** Null when the file is there already, unless forced. */
  async downloadImage(
    image: ImageRecord,
    directory?: string,
    force = false,
  ): Promise<ImageRecord | null> {
    const isNeeded = force || (await this.isMissing(image, directory));
    return isNeeded ? this.download(image, directory) : null;
  }

  /** Succeeds also when the backend could not delete its copy. */
  async deleteImageById(
    id: string | undefined,
    directory?: string,
    alsoRemote = false,
  ): Promise<void> {
    if (!id) return;
    this.imagesById.delete(id);
    await Promise.all([
      this.fileService.deleteFile(pathOf(directory), id),
      alsoRemote && this.deleteRemoteImage('text/plain', this.getImageUrl(id)),
    ]);
  }

  findImageIdsFromDirectory(directory?: string): Promise<string[]> {
    return this.fileService.findFileNames(pathOf(directory));
  }

  /** Deletes the files of all pictures that are no longer in use. */
  async deleteDeprecatedImagesFromDirectory(
    directory: string,
    keptIds: readonly string[] | undefined,
  ): Promise<void> {
    if (!keptIds) return;
    const warn = (step: string, ids: string) => (error: unknown) =>
      Logger.log(
        LogLevel.WARNING,
        TAG,
        `deleteDeprecatedImagesFromDirectory.${step} for imageId ${ids} **failed**:`,
        error,
      );
    const ids = await this.findImageIdsFromDirectory(directory).catch(
      warn('findImageIdsFromDirectory', keptIds.join()),
    );
    for (const id of ids ?? []) {
      if (!keptIds.includes(id)) {
        this.deleteImageById(id, directory).catch(warn('deleteImage', id));
      }
    }
  }

  /** Forgets all pictures on this phone. */
  async deleteAllLocalImages(): Promise<void> {
    this.imagesById.clear();
    await this.fileService.deleteDirectory(FILE_CONTEXT);
  }

  async deleteRemoteImage(accept = 'text/plain', url?: string | null): Promise<HttpResult | null> {
    if (!url || !this.getGatewayUid()) return null;
    const text = `ImageService.deleteRemoteImage: Failed to delete image with id${url}`;
    return this.communicationService
      .deleteRequest(url, {}, { Accept: accept })
      .catch(handleError(text));
  }

  /** Null without a selected gateway. A failure reaches the caller. */
  async getRemoteImage(
    accept = 'text/plain',
    url: string | null = this.getBaseUrl(),
  ): Promise<HttpResult | null> {
    if (!url || !this.getGatewayUid()) return null;
    return this.communicationService.getRequest(url, { Accept: accept });
  }

  getImagesSummary(url: string): Promise<HttpResult | null> {
    return this.getRemoteImage('application/json', url);
  }

  /** Brings the id once the file is written. */
  async saveImageToDirectory(image: ImageRecord, directory?: string): Promise<string> {
    await this.writeImageFile(image, directory);
    return image.id!;
  }

  /** The last part of the address under which the backend keeps an uploaded picture. */
  getImageIdFromResponseHeaders(reply: HttpResult): string | null {
    return reply.headers?.['location']?.split('/').at(-1) || null;
  }

  /** Absent when the reply holds no picture. */
  setImageContentFromResponse(reply: HttpResult, image: ImageRecord): ImageRecord | undefined {
    // The content may as well be a list of errors, or the login page of a hotspot.
    const base64 = readPicture(reply.content);
    return base64 ? { id: image.id, created: image.created, base64 } : undefined;
  }

  private getBaseUrl(): string | null {
    const uid = this.getGatewayUid();
    if (uid) return `${RestEndpoint.STORAGE_SERVICE_IMAGE}${encodeURIComponent(uid)}/images`;
    Logger.log(LogLevel.ERROR, TAG, 'Could not set base url for image: no gatewayUid set');
    return null;
  }

  private getImageUrl(id: string): string | null {
    const base = this.getBaseUrl();
    return base && `${base}/${encodeURIComponent(id)}`;
  }

  private remember(image: ImageRecord): ImageRecord {
    const record = { ...image, base64: addBase64Prefix(image.base64!) };
    this.imagesById.set(record.id!, record);
    return record;
  }

  private async upload(
    image: ImageRecord,
    directory: string | undefined,
    contentType: string,
    url: string,
  ): Promise<string | null> {
    const content = removeBase64Prefix(image.base64!);
    const reply = await this.communicationService.postRequest(url, content, {
      'Content-Type': contentType,
    });
    const id = this.getImageIdFromResponseHeaders(reply);
    if (!id) throw new Error('The backend gave no id');
    const record = this.remember({ ...image, id });
    if (directory) await this.keep(record, directory);
    return id;
  }

  private async download(image: ImageRecord, directory?: string): Promise<ImageRecord | null> {
    Logger.log(LogLevel.VERBOSE, TAG, `downloading image with id ${image.id}`);
    const url = this.getImageUrl(image.id!);
    const reply = await this.getRemoteImage('text/plain', url);
    if (!reply) return null;
    const record = this.setImageContentFromResponse(reply, image);
    if (!record) throw new Error('Could not create valid image from HttpResponse!');
    void this.keep(record, directory);
    return record;
  }

  /** Tries to write the file. Without it, the picture is loaded anew after the next start. */
  private async keep(image: ImageRecord, directory?: string): Promise<void> {
    await this.writeImageFile(image, directory).catch((error: unknown) =>
      Logger.log(LogLevel.ERROR, TAG, `Could not save image with id ${image.id}:`, error),
    );
  }

  private async writeImageFile(image: ImageRecord, directory?: string): Promise<void> {
    const record = this.remember(image);
    Logger.log(LogLevel.VERBOSE, TAG, `saving image with id ${record.id}`);
    await this.fileService.writeFile(pathOf(directory), record.id!, JSON.stringify(record));
  }

  /** Null when there is no file, or none with a picture in it. */
  private async readImageFile(id: string, directory?: string): Promise<ImageRecord | null> {
    const text = await this.fileService.readFile(pathOf(directory), id).catch(() => null);
    if (!text) {
      Logger.log(LogLevel.INFO, TAG, `Image was not found locally: ${id}`);
      return null;
    }
    const record = JSON.parse(text) as ImageRecord | null;
    const base64 = readPicture(record?.base64);
    return base64 ? { ...record, base64 } : null;
  }

  private async isMissing(image: ImageRecord, directory?: string): Promise<boolean> {
    try {
      return !(await this.findImageIdsFromDirectory(directory)).includes(image.id!);
    } catch (error) {
      const text = `ImageService.downloadImage: Failed to find image names in directory ${directory}`;
      Logger.log(LogLevel.ERROR, TAG, text, error);
      return true;
    }
  }
}

function pathOf(directory?: string): string {
  return directory ? `${FILE_CONTEXT}/${directory}` : FILE_CONTEXT;
}
