import { Injectable } from '@angular/core';
import { Logger, Read } from '@hb/base-ui/util';
import { nativeLib } from '@hb/platform';

/** A log file is called "2024-05-01_app.log". By its date the phone finds it. */
const DELIMITER = '_';
const NO_RESPONSE = 'No response';
const readNames = Read.list(Read.text);

/**
 * The log files that a phone keeps, one for each day. All calls fail with an answer that is none, and
 * in a browser, which has no such files.
 */
@Injectable({ providedIn: 'root' })
export class ProtocolService {
  /** The dates of the files, such as "2024-05-01", the oldest first. */
  async getAllLogs(): Promise<readonly string[]> {
    const names = readNames(await nativeLib.getAllLogs(), 'logs');
    if (!names) throw new Error(NO_RESPONSE);
    return names
      .filter((name) => name.includes(DELIMITER))
      .map((name) => name.split(DELIMITER)[0])
      .filter(Boolean)
      .sort();
  }

  async getDailyLog(date: string): Promise<string> {
    return expectText(await nativeLib.getDailyLog(date));
  }

  async getLogPath(date: string): Promise<string> {
    return expectText(await nativeLib.getLogPath(date));
  }

  async deleteLog(date: string): Promise<void> {
    if (!(await nativeLib.deleteLog(date))) throw new Error(NO_RESPONSE);
  }

  /** Whether the app writes into the files. */
  async getLoggerFlag(): Promise<boolean> {
    return expectFlag(await nativeLib.getLoggerFlag());
  }

  /** Answers whether the app writes into the files from now on. */
  async toggleLoggerFlag(flag: boolean): Promise<boolean> {
    const answer = expectFlag(await nativeLib.toggleLoggerFlag(flag));
    Logger.setNativeLoggingEnabled(answer);
    return answer;
  }
}

function expectText(answer: unknown): string {
  if (!answer || typeof answer !== 'string') throw new Error(NO_RESPONSE);
  return answer;
}

function expectFlag(answer: unknown): boolean {
  if (typeof answer !== 'boolean') throw new Error(NO_RESPONSE);
  return answer;
}
