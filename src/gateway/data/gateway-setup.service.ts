import { inject, Injectable } from '@angular/core';
import { withTimeout } from '@hb/base-ui/util';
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

  /** The serial numbers of the gateways in the user's network. */
  async performGatewayIpScan(): Promise<string[]> {
    const [serialNumbers] = await Promise.all([
      this.get(RestEndpoint.GATEWAY_IP_SCAN),
      new Promise((resolve) => setTimeout(resolve, SHORTEST_SCAN)),
    ]);
    return Array.isArray(serialNumbers) ? serialNumbers.map(String) : [];
  }

  async registerGateway(serialNumber: string): Promise<UserGateway> {
    const call = this.communicationService.putRequest<UserGateway | null>(RestEndpoint.GATEWAYS, {
      serialNumber,
    });
    const result = await withTimeout(call, this.longestWait);
    if (!result.content?.uuid) throw result;
    return result.content;
  }

  async requestGatewayRegistrationPreconditions(
    serialNumber: string,
  ): Promise<GatewayRegistration> {
    const path = fillAddress(RestEndpoint.GATEWAY_REGISTRATION_PRECONDITIONS, {
      SERIAL_NUMBER: serialNumber,
    });
    const content = await this.get(path);
    if (isGatewayRegistration(content)) return content;
    throw new Error('gateway registration preconditions response not readable');
  }

  /** Lets the gateway wait for a press of its button, which sends an SMS to this number. */
  requestSMSAuthByPhoneNumber(gatewayUUID: string, phoneNumber: string): Promise<unknown> {
    const path = fillAddress(RestEndpoint.START_VHB_AUTH_PROCESS, { GATEWAY_UUID: gatewayUUID });
    const body = { gatewayUUID, phoneNumber };
    const call = this.communicationService.putRequest(path, body, undefined, undefined, false);
    return withTimeout(call, this.longestWait);
  }

  /** Fails for an id that no customer has. */
  validateCustomerID(customerId: string): Promise<unknown> {
    return this.get(
      fillAddress(RestEndpoint.VERIFY_CUSTOMER_ID, {
        CUSTOMER_ID: customerId,
        BRAND_ID: this.environment.brand,
      }),
    );
  }

  private async get(path: string): Promise<unknown> {
    const call = this.communicationService.getRequest(path, undefined, undefined, false);
    return (await withTimeout(call, this.longestWait)).content;
  }
}
