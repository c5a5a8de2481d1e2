import { Read } from '@hb/base-ui/util';
import type { UserDevice } from '@hb/core/store';

/** How messages reach a recipient. Phones are named by their platform. */
export enum RecipientChannel {
  IOS = 'APPLE_PUSH',
  ANDROID = 'ANDROID_PUSH',
  EMAIL = 'EMAIL',
  SMS = 'SMS',
}

/** A phone or an address that gets messages from the home. */
export interface Recipient extends UserDevice {
  /** Whether the owner of an address has confirmed it. */
  readonly enabled?: boolean;
  /** The uuids of what it gets messages about. */
  readonly topics?: readonly string[];
}

/** What messages can be about. */
export interface NotificationTopic {
  readonly uuid: string;
  /** The translation key of its name. */
  readonly nameKey: string;
}

export const readRecipient = Read.record<Recipient>({
  uuid: Read.text,
  label: Read.text,
  channel: Read.text,
  address: Read.text,
  osVersion: Read.text,
  enabled: Read.flag,
  topics: Read.list(Read.text),
});

export const readTopic = Read.record<NotificationTopic>({ uuid: Read.text, nameKey: Read.text });

export function isPhone({ channel }: Recipient): boolean {
  return channel === RecipientChannel.ANDROID || channel === RecipientChannel.IOS;
}
