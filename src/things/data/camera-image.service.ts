import { inject, Injectable } from '@angular/core';
import { Logger, LogLevel, withTimeout } from '@hb/base-ui/util';
import { acceptGone, CommunicationService, RestEndpoint } from '@hb/core/backend';
import { ENVIRONMENT } from '@hb/core/settings';
import { FileService, ImageService, readPicture } from '@hb/core/storage';
import type { Thing } from './thing';

/** A picture that the backend keeps of a camera. */
export interface CameraImage {
  readonly id: string;
  /** In milliseconds. */
  readonly created: number;
  /** The picture as a data address. Absent while only its place in the list is known. */
  readonly base64?: string;
}

/** The pictures of one day. */
export interface CameraImageSummary {
  readonly date: Date;
  /** The place of the day's first picture in the list of all pictures. */
  readonly offset: number;
  readonly amount: number;
}

type CameraThing = Pick<Thing, 'uid' | 'label'>;

/** The pictures that cameras have stored at the backend. */
@Injectable({ providedIn: 'root' })
export class CameraImageService {
  private readonly communicationService = inject(CommunicationService);
  private readonly fileService = inject(FileService);
  private readonly imageService = inject(ImageService);
  private readonly longestWait = inject(ENVIRONMENT).globals.gatewayResponseTimeout;

  /** Part of the list of all pictures, without their content. */
  async loadCameraImagesOverview(
    { uid }: CameraThing,
    offset: number,
    limit: number,
  ): Promise<CameraImage[]> {
    const url = this.getUrl(uid, `/images?offset=${offset}&limit=${limit}`);
    const list = await this.load<{ date: string; uuid: string }[]>(url);
    return (list ?? []).map(({ date, uuid }) => ({ id: uuid, created: new Date(date).getTime() }));
  }

  async loadCameraImagesSummary({ uid }: CameraThing): Promise<CameraImageSummary[]> {
    const list = await this.load<CameraImageSummary[]>(this.getUrl(uid, '/summary'));
    const days = (list ?? []).map(({ date, offset, amount }) => ({
      date: new Date(date),
      offset: Number(offset),
      amount: Number(amount),
    }));
    return joinSameDays(days);
  }

  /** Null when there is no such picture, or nothing that can be shown. */
  async loadCameraImage(image: CameraImage, { uid }: CameraThing): Promise<CameraImage | null> {
    const url = this.getImageUrl(uid, image.id);
    const reply = url && (await this.imageService.getRemoteImage('text/plain', url));
    const base64 = reply && readPicture(reply.content);
    return base64 ? { ...image, base64 } : null;
  }

  /** Null when the camera has stored none. */
  async loadFirstImage(thing: CameraThing): Promise<CameraImage | null> {
    const [first] = await this.loadCameraImagesOverview(thing, 0, 1);
    return first ? this.loadCameraImage(first, thing) : null;
  }

  /** Adds a picture to those of a camera, and answers its id. */
  async uploadImage(image: Omit<CameraImage, 'id'>, { uid }: CameraThing): Promise<string> {
    const url = this.getUrl(uid, '/images');
    const id =
      url && (await this.imageService.persistImage(image, `${uid}/camera`, 'image/jpeg', url));
    if (!id) throw new Error('The picture is not stored');
    return id;
  }

  deleteImage({ id }: CameraImage, { uid }: CameraThing): Promise<void> {
    return withTimeout(this.delete(this.getImageUrl(uid, id)), this.longestWait);
  }

  deleteAllCameraImages({ uid }: CameraThing): Promise<void> {
    return this.delete(this.getUrl(uid, '/images'));
  }

  /** Deletes the pictures of all cameras. */
  deleteAllGatewayCameraImages(): Promise<void> {
    return this.delete(this.getUrl(null, '/images'));
  }

  /** Saves a picture in the gallery of the phone, or as a download. */
  downloadImageToGallery(base64: string, { label }: CameraThing): Promise<void> {
    return this.fileService.saveBase64AsImageFile(base64, label ? `${label}_` : '');
  }

  private async load<T>(url: string | null): Promise<T | null> {
    const reply = url && (await this.imageService.getImagesSummary(url));
    return reply ? (reply.content as T) : null;
  }

  private async delete(url: string | null): Promise<void> {
    if (!url) throw new Error('There is no gateway');
    await this.communicationService
      .deleteRequest(url, {}, { Accept: 'image/jpeg' })
      .catch(acceptGone);
  }

  private getImageUrl(thingUID: string, id: string): string | null {
    return this.getUrl(thingUID, `/images/${encodeURIComponent(id)}`);
  }

  /** Without the uid of a thing, the address is for all cameras. */
  private getUrl(thingUID: string | null, path: string): string | null {
    const gatewayUid = this.imageService.getGatewayUid();
    if (gatewayUid) {
      const camera = thingUID === null ? '' : `/${encodeURIComponent(thingUID)}`;
      const cameras = `${encodeURIComponent(gatewayUid)}/cameras${camera}`;
      return `${RestEndpoint.STORAGE_SERVICE_IMAGE}${cameras}${path}`;
    }
    const text = 'No gatewayUid available to load images from!';
    Logger.log(LogLevel.ERROR, 'CameraImageService', text);
    return null;
  }
}

/** Joins days of the home that are one day here, when the phone is in another time zone. */
function joinSameDays(days: readonly CameraImageSummary[]): CameraImageSummary[] {
  return days.reduce<CameraImageSummary[]>((joined, day) => {
    const last = joined.at(-1);
    if (last?.date.toDateString() !== day.date.toDateString()) return [...joined, day];
    return joined.with(-1, { ...last, amount: last.amount + day.amount });
  }, []);
}
