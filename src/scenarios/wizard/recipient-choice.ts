import { computed, inject } from '@angular/core';
import { Logger, LogLevel } from '@hb/base-ui/util';
import { PageContent } from '@hb/core/navigation';
import { type Recipient, RecipientChannel, RecipientService } from '@hb/users/data';

/** An address counts once its owner has confirmed it. */
export function isOpen({ channel, enabled }: Recipient): boolean {
  return channel === RecipientChannel.EMAIL && enabled === false;
}

/** What an `hb-recipient-list` shows, and what is ticked there. Create it where `inject()` works. */
export class RecipientChoice {
  readonly recipients: PageContent<readonly Recipient[]>;

  /** Once the list is there, only what can be unticked there: no phone that has gone, no open address. */
  readonly tickedUUIDs = computed(() => {
    const recipients = this.recipients.value()?.filter((one) => !isOpen(one));
    const uuids = this.chosenUUIDs();
    return recipients ? uuids.filter((uuid) => recipients.some((one) => one.uuid === uuid)) : uuids;
  });

  /** The list waits for `prepare`, which brings what is needed to know who is chosen. */
  constructor(
    private readonly chosenUUIDs: () => readonly string[],
    prepare: () => Promise<void> = () => Promise.resolve(),
  ) {
    const recipientService = inject(RecipientService);
    this.recipients = new PageContent(
      async () => {
        const [recipients] = await Promise.all([recipientService.loadAllRecipients(), prepare()]);
        return recipients;
      },
      (error) => Logger.log(LogLevel.ERROR, 'RecipientChoice', 'No recipients:', error),
    );
  }
}
