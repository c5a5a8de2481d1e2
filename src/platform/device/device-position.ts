import { Injectable } from '@angular/core';
import type { GeoPosition } from '../geo-position';

const LONGEST_WAIT = 10_000;
/** A known position of this age, in ms, is still good enough. */
const MAXIMUM_AGE = 30_000;

/** Where the phone or computer is. The native shell offers the browser's own interface, too. */
@Injectable({ providedIn: 'root', useFactory: () => new BrowserDevicePosition() })
export abstract class DevicePosition {
  /** Null when the user does not want to tell, or when it cannot be found out. */
  abstract find(): Promise<GeoPosition | null>;
}

export class BrowserDevicePosition extends DevicePosition {
  find(): Promise<GeoPosition | null> {
    return new Promise((resolve) =>
      navigator.geolocation.getCurrentPosition(
        ({ coords }) => resolve({ lat: coords.latitude, lng: coords.longitude }),
        () => resolve(null),
        { enableHighAccuracy: true, maximumAge: MAXIMUM_AGE, timeout: LONGEST_WAIT },
      ),
    );
  }
}

/** For specs: finds the position that the test sets. */
export class FakeDevicePosition extends DevicePosition {
  position: GeoPosition | null = null;

  async find(): Promise<GeoPosition | null> {
    return this.position;
  }
}
