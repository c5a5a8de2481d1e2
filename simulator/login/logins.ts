import { randomBytes } from 'node:crypto';

export interface Login {
  username: string;
  schemeType: 'BEARER_TOKEN' | 'FOREIGN_ACCESS_CODE';
}

/** Lets service staff into a home for some minutes. */
export interface ServiceCode {
  accessCode: string;
  beginDate: string;
  duration: number;
}

const TOKEN_LIFETIME = 8 * 60 * 60;
const CODE_LIFETIME = 60;

/** Authorization codes, access tokens and refresh tokens of everyone who is logged in. */
export class Logins {
  private readonly keys = new Map<string, { use: KeyUse; username: string; expires: number }>();

  /** The valid service codes by user name. */
  private readonly serviceCodes = new Map<string, ServiceCode[]>();

  /** The login that an "Authorization" text stands for. */
  find(authorization = ''): Login | undefined {
    const [scheme, key = ''] = authorization.split(' ');
    if (scheme === 'ForeignAccess') {
      const username = this.findCustomer(key);
      return username ? { username, schemeType: 'FOREIGN_ACCESS_CODE' } : undefined;
    }
    const username = this.look(key, 'access');
    return username ? { username, schemeType: 'BEARER_TOKEN' } : undefined;
  }

  issueCode(username: string): string {
    return this.issue('code', username, CODE_LIFETIME);
  }

  /** Takes a code or refresh token, which works only once, for the name it was issued to. */
  redeem(key: string, use: 'code' | 'refresh'): string | undefined {
    const username = this.look(key, use);
    this.keys.delete(key);
    return username;
  }

  issueTokens(username: string) {
    return {
      access_token: this.issue('access', username, TOKEN_LIFETIME),
      token_type: 'Bearer',
      expires_in: TOKEN_LIFETIME,
      refresh_token: this.issue('refresh', username, Infinity),
      scope: 'home-administration offline_access',
    };
  }

  revoke(authorization = ''): void {
    this.keys.delete(authorization.replace('Bearer ', ''));
  }

  listServiceCodes(username: string): ServiceCode[] {
    const isValid = ({ beginDate, duration }: ServiceCode) =>
      Date.parse(beginDate) + duration * 60_000 > Date.now();
    return (this.serviceCodes.get(username) ?? []).filter(isValid);
  }

  issueServiceCode(username: string, duration: number): ServiceCode {
    const accessCode = randomBytes(4).toString('hex').toUpperCase();
    const code = { accessCode, beginDate: new Date().toISOString(), duration };
    this.serviceCodes.set(username, [...this.listServiceCodes(username), code]);
    return code;
  }

  /** Takes back one code, or all. */
  revokeServiceCodes(username: string, accessCode?: string): void {
    const others = this.listServiceCodes(username).filter(
      (code) => accessCode && code.accessCode !== accessCode,
    );
    this.serviceCodes.set(username, others);
  }

  private findCustomer(accessCode: string): string | undefined {
    const issued = [...this.serviceCodes.keys()].find((username) =>
      this.listServiceCodes(username).some((code) => code.accessCode === accessCode),
    );
    // For tests, the user name with "-service" works without a code that was issued first.
    return issued ?? /^(.+)-service$/.exec(accessCode)?.[1];
  }

  private issue(use: KeyUse, username: string, lifetime: number): string {
    const key = randomBytes(24).toString('base64url');
    this.keys.set(key, { use, username, expires: Date.now() + lifetime * 1000 });
    return key;
  }

  private look(key: string, use: KeyUse): string | undefined {
    const found = this.keys.get(key);
    return found?.use === use && found.expires > Date.now() ? found.username : undefined;
  }
}

type KeyUse = 'code' | 'access' | 'refresh';
