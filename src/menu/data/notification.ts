import { Read } from '@hb/base-ui/util';

/** A message that the home has sent to its users. Texts may be translation keys. */
export interface NotificationRecord {
  readonly body?: { readonly subject?: string; readonly message?: string };
  readonly additionalInfos?: {
    readonly WARNING_TYPE?: string;
    readonly iconId?: string;
    /** Names a colour of rooms and coins. */
    readonly color?: string;
    readonly iconPath?: string;
  };
  /** When each recipient got the message. */
  readonly recipientInfos?: readonly { readonly deliveryTime?: string }[];
}

export const readNotifications = Read.list(
  Read.record<NotificationRecord>({
    body: Read.record({ subject: Read.text, message: Read.text }),
    additionalInfos: Read.record({
      WARNING_TYPE: Read.text,
      iconId: Read.text,
      color: Read.text,
      iconPath: Read.text,
    }),
    recipientInfos: Read.list(Read.record({ deliveryTime: Read.text })),
  }),
);
