/** How a new customer has to show that a gateway is theirs. */
export enum RegistrationPrecondition {
  SMS_VERIFICATION = 'SMS_VERIFICATION',
  NO_PRECONDITIONS = 'NO_PRECONDITIONS',
}

/** What the backend tells about a gateway to somebody without a login. */
export interface GatewayRegistration {
  readonly registrationPreconditions: RegistrationPrecondition;
  readonly serialNumber: string;
  readonly uuid: string;
}

export function isGatewayRegistration(content: unknown): content is GatewayRegistration {
  const { registrationPreconditions, serialNumber, uuid } = (content ?? {}) as GatewayRegistration;
  return (
    Object.values(RegistrationPrecondition).includes(registrationPreconditions) &&
    serialNumber != null &&
    uuid != null
  );
}

/** A phone number as digits with the country in front. Without a country, it counts as German. */
export function formatPhoneNumberText(text: string): string {
  const compact = text.replace(/\s/g, '');
  const isInternational = /^(00|\+)/.test(compact);
  const digits = compact.replace(/^0+/, '').replace(/^\+/, '');
  return isInternational ? digits : `49${digits}`;
}
