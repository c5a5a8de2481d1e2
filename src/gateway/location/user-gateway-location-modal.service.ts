import { inject, Injectable } from '@angular/core';
import { map, type Observable } from 'rxjs';
import { ScreenOpener } from '@hb/core/registry';
import type { GatewayLocation } from '@hb/core/store';

/** Asks a new user where the home is. */
@Injectable({ providedIn: 'root' })
export class UserGatewayLocationModalService {
  private readonly screenOpener = inject(ScreenOpener);

  /** Emits the location that the gateway has taken. Fails when it has taken none. */
  setupUserGatewayLocation(): Observable<GatewayLocation> {
    const loadIntroduction = () =>
      import('./user-gateway-location-introduction.component').then(
        (m) => m.UserGatewayLocationIntroductionComponent,
      );
    return this.screenOpener
      .askScreen<GatewayLocation | undefined>(loadIntroduction, {}, true)
      .pipe(
        map((location) => {
          if (!location) throw new Error('The gateway has taken no location');
          return location;
        }),
      );
  }
}
