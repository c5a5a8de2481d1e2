import { Injectable } from '@angular/core';
import { nativeLib } from '../native-shell/native-lib';
import { isNativeShell } from '../native-shell/native-shell';
import { NoPhotoError, type Photo } from './photo';
import { pickPhoto } from './pick-photo';

/** The shell's message for an unreadable photo. Other failures may mean that the user took none. */
const UNREADABLE = 'Unable to retrieve path to picture!';

/**
 * Photos of the user. Null when the user takes or picks none; a phone may fail with `NoPhotoError`
 * then. Fails with another error when the photo cannot be read. Call it directly from a tap, or a
 * browser does not open its dialog.
 */
@Injectable({
  providedIn: 'root',
  useFactory: () => (isNativeShell() ? new NativeCameraService() : new BrowserCameraService()),
})
export abstract class CameraService {
  abstract takeImage(): Promise<Photo | null>;
  abstract loadImageFromPhotoAlbum(): Promise<Photo | null>;
}

class NativeCameraService extends CameraService {
  takeImage(): Promise<Photo | null> {
    return this.getImage('CAMERA');
  }

  loadImageFromPhotoAlbum(): Promise<Photo | null> {
    return this.getImage('PHOTO_LIBRARY');
  }

  private async getImage(sourceType: 'CAMERA' | 'PHOTO_LIBRARY'): Promise<Photo | null> {
    try {
      const answer = await nativeLib.getPicture({
        sourceType,
        destinationType: 'DATA_URL',
        encodingType: 'JPEG',
        cameraDirection: 'BACK',
        correctOrientation: true,
        allowEdit: false,
        saveToPhotoAlbum: false,
        targetWidth: innerWidth,
        targetHeight: innerHeight,
      });
      // Some phones break the text into lines, or hand over a whole data address.
      const text = answer.replace(/\s/g, '');
      const base64 = text.startsWith('data:image/') ? text : `data:image/jpeg;base64,${text}`;
      return { created: Date.now(), base64 };
    } catch (error) {
      throw error === UNREADABLE ? error : new NoPhotoError(`${error}`);
    }
  }
}

class BrowserCameraService extends CameraService {
  takeImage(): Promise<Photo | null> {
    return pickPhoto('environment');
  }

  loadImageFromPhotoAlbum(): Promise<Photo | null> {
    return pickPhoto();
  }
}

/** For specs: gives the same photo each time. */
export class FakeCameraService extends CameraService {
  photo: Photo | null = { created: 1, base64: 'data:image/jpeg;base64,AA==' };

  async takeImage(): Promise<Photo | null> {
    return this.photo;
  }

  async loadImageFromPhotoAlbum(): Promise<Photo | null> {
    return this.photo;
  }
}
