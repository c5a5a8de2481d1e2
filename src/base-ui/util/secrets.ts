const SECRET_NAME = /password|passphrase|passcode|psk|secret|token|authorization|access_?code/i;
/** Names that stand for a secret text, but may as well hold a status or a position. */
const SECRET_TEXT_NAME = /^(code|key|pin)$/i;
/** The gateway's field for the live addresses of cameras, which hold a token. */
const LIVE_ADDRESS_NAME = 'URL';
const MASK = '***';

/**
 * A copy for the log, without passwords, tokens and access codes. They are known by the names of
 * their fields and address parameters.
 */
export function maskSecrets(value: unknown): unknown {
  if (typeof value === 'string') return maskAddress(value);
  if (Array.isArray(value)) return value.map(maskSecrets);
  if (!isPlainRecord(value)) return value;
  return Object.fromEntries(
    Object.entries(value).map(([name, field]) => [
      name,
      field != null && isSecret(name, field) ? MASK : maskSecrets(field),
    ]),
  );
}

function isSecret(name: string, field: unknown): boolean {
  if (name === LIVE_ADDRESS_NAME) return true;
  return SECRET_NAME.test(name) || (typeof field === 'string' && SECRET_TEXT_NAME.test(name));
}

function maskAddress(text: string): string {
  return text
    .replace(/([?&])([^?=&#\s]+)=[^&#\s]*/g, (parameter, separator: string, name: string) =>
      isSecret(name, '') ? `${separator}${name}=${MASK}` : parameter,
    )
    .replace(/(\/foreign-access-codes\/)[^/?#\s]+/g, `$1${MASK}`);
}

function isPlainRecord(value: unknown): value is Record<string, unknown> {
  return typeof value === 'object' && value?.constructor === Object;
}
