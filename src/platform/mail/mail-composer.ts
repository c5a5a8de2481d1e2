import { Injectable } from '@angular/core';
import { nativeLib } from '../native-shell/native-lib';
import { isNativeShell } from '../native-shell/native-shell';

export interface Mail {
  readonly to: readonly string[];
  readonly subject: string;
  /** Plain text. */
  readonly body: string;
  /** Addresses of files on the phone, such as "file:///logs/today.log". */
  readonly attachments: readonly string[];
}

/** Prepares mails that the user then sends or drops. */
@Injectable({
  providedIn: 'root',
  useFactory: () => (isNativeShell() ? new NativeMailComposer() : new MissingMailComposer()),
})
export abstract class MailComposer {
  /** False when no mail can be written here: a browser attaches no files. */
  abstract open(mail: Mail): Promise<boolean>;
}

class NativeMailComposer extends MailComposer {
  open(mail: Mail): Promise<boolean> {
    return nativeLib.composeMail(mail).then(
      () => true,
      () => false,
    );
  }
}

class MissingMailComposer extends MailComposer {
  async open(): Promise<boolean> {
    return false;
  }
}
