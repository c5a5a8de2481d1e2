import { Injectable } from '@angular/core';
import { isNativeShell } from '../native-shell/native-shell';

/** The version of this build. It counts where no native shell reports its own. */
export const appVersion = { version: '2.7.3', buildno: 3041 };

/** What the app knows of itself and of the device that it runs on: little, in a browser. */
@Injectable({
  providedIn: 'root',
  useFactory: () => (isNativeShell() ? new NativeDeviceInformation() : new DeviceInformation()),
})
export class DeviceInformation {
  getDevicePlatform(): string {
    return 'unknown';
  }

  /** The name that the user gave the phone. */
  getDeviceName(): string {
    return '';
  }

  getDeviceModel(): string {
    return 'unknown';
  }

  /** Platform and version in one word, such as "Android11". */
  getOsVersion(): string {
    return 'unknown';
  }

  async getAppVersion(): Promise<string> {
    return appVersion.version;
  }

  async getAppBuildNumber(): Promise<string | number> {
    return appVersion.buildno;
  }
}

class NativeDeviceInformation extends DeviceInformation {
  private readonly shell = window.hearthbloomShell;

  override getDevicePlatform(): string {
    return this.shell?.platform ?? super.getDevicePlatform();
  }

  override getDeviceName(): string {
    return this.shell?.device?.name ?? super.getDeviceName();
  }

  override getDeviceModel(): string {
    return this.shell?.device?.model ?? super.getDeviceModel();
  }

  override getOsVersion(): string {
    return `${this.getDevicePlatform()}${this.shell?.device?.osVersion ?? ''}`;
  }

  override async getAppVersion(): Promise<string> {
    return this.shell?.app?.version ?? super.getAppVersion();
  }

  override async getAppBuildNumber(): Promise<string | number> {
    return this.shell?.app?.buildNumber ?? super.getAppBuildNumber();
  }
}
