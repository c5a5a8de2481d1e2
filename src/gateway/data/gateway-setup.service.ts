import { inject, Injectable } from '@angular/core';
import { forkJoin, map, type Observable, timeout, timer } from 'rxjs';
import { CommunicationService, fillAddress, RestEndpoint } from '@hb/core/backend';
import { ENVIRONMENT } from '@hb/core/settings';
import type { UserGateway } from '@hb/core/store';
import { type GatewayRegistration, isGatewayRegistration } from './gateway-registration';

/** The shortest time for a search, in ms, so that people see that it happens. */
const SHORTEST_SCAN = 2000;

/** Finds a gateway and gives it to its user. All but `registerGateway` work without a login. */
@Injectable({ providedIn: 'root' })
export class GatewaySetupService {
  private readonly communicationService = inject(CommunicationService);
  private readonly environment = inject(ENVIRONMENT);
  private readonly longestWait = this.environment.globals.gatewayResponseTimeout;

  /** Emits the serial numbers of the gateways in the user's network. */
  performGatewayIpScan(): Observable<string[]> {
    const scan = this.get(RestEndpoint.GATEWAY_IP_SCAN).pipe(
      map((serialNumbers) => (Array.isArray(serialNumbers) ? serialNumbers.map(String) : [])),
    );
    return forkJoin([scan, timer(SHORTEST_SCAN)]).pipe(map(([serialNumbers]) => serialNumbers));
  }

  registerGateway(serialNumber: string): Observable<UserGateway> {
    return this.communicationService
      .putRequest<UserGateway | null>(RestEndpoint.GATEWAYS, { serialNumber })
      .pipe(
        timeout(this.longestWait),
        map((result) => {
          if (!result.content?.uuid) throw result;
          return result.content;
        }),
      );
  }

  requestGatewayRegistrationPreconditions(serialNumber: string): Observable<GatewayRegistration> {
    const path = fillAddress(RestEndpoint.GATEWAY_REGISTRATION_PRECONDITIONS, {
      SERIAL_NUMBER: serialNumber,
    });
    return this.get(path).pipe(
      map((content) => {
        if (isGatewayRegistration(content)) return content;
        throw new Error('gateway registration preconditions response not readable');
      }),
    );
  }

  /** Lets the gateway wait for a press of its button, which sends an SMS to this number. */
  requestSMSAuthByPhoneNumber(gatewayUUID: string, phoneNumber: string): Observable<unknown> {
    const path = fillAddress(RestEndpoint.START_VHB_AUTH_PROCESS, { GATEWAY_UUID: gatewayUUID });
    return this.communicationService
      .putRequest(path, { gatewayUUID, phoneNumber }, undefined, undefined, false)
      .pipe(timeout(this.longestWait));
  }

  /** Fails for an id that no customer has. */
  validateCustomerID(customerId: string): Observable<unknown> {
    return this.get(
      fillAddress(RestEndpoint.VERIFY_CUSTOMER_ID, {
        CUSTOMER_ID: customerId,
        BRAND_ID: this.environment.brand,
      }),
    );
  }

  private get(path: string): Observable<unknown> {
    return this.communicationService.getRequest(path, undefined, undefined, false).pipe(
      timeout(this.longestWait),
      map(({ content }) => content),
    );
  }
}
