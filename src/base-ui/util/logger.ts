import dayjs from 'dayjs';
import { isNativeShell, nativeLib } from '@hb/platform';
import { maskSecrets } from './secrets';
import { pad } from './strings';

/** How severe a log line is: the smaller, the more severe. */
export enum LogLevel {
  FATAL = 10,
  ERROR = 20,
  WARNING = 30,
  INFO = 40,
  DEBUG = 50,
  VERBOSE = 60,
  EVERYTHING = 100,
}

const FAULTY_CONTENT = 'Faulty content - not possible to log';
const MAX_NATIVE_VALUE_LENGTH = 300;

/**
 * Writes to the console and, in the native shell, to the log files that users can send to support.
 * Secrets are masked in both. It is static, so that code outside dependency injection can log too.
 */
export class Logger {
  private static logToConsole = false;
  private static logLevelConsole = 0;
  private static logAsString = false;
  private static nativeLoggingEnabled = false;

  static init(logToConsole: boolean, logLevelConsole: number, logAsString: boolean): void {
    this.logToConsole = logToConsole;
    this.logLevelConsole = logLevelConsole;
    this.logAsString = logAsString;
    if (isNativeShell()) {
      nativeLib.getLoggerFlag().then(
        (flag) => typeof flag === 'boolean' && this.setNativeLoggingEnabled(flag),
        () => undefined, // the flag stays as it is
      );
    }
  }

  /** While off, only errors reach the native log. */
  static setNativeLoggingEnabled(flag: boolean): void {
    this.nativeLoggingEnabled = flag;
  }

  /** The tag is the name of the calling class, written out: builds shorten the class's own name. */
  static log(level: LogLevel, tag: string, ...values: readonly unknown[]): void {
    if (this.logToConsole && level <= this.logLevelConsole) this.writeToConsole(level, tag, values);

    const isError = level <= LogLevel.ERROR;
    if (isNativeShell() && (this.nativeLoggingEnabled || isError)) {
      const pieces = prepare(values, toText).map((text) => text.slice(0, MAX_NATIVE_VALUE_LENGTH));
      nativeLib.writeLogEntry(tag, pieces.join(';'), isError);
    }
  }

  private static writeToConsole(level: LogLevel, tag: string, values: readonly unknown[]): void {
    const column = pad(' '.repeat(29 + level / 5), tag);
    const head = `[${dayjs().format()} ${level}] ${column} |`;
    const content = prepare(values, this.logAsString ? toText : maskSecrets);
    // eslint-disable-next-line no-console
    (level < LogLevel.INFO ? console.error : console.log)(head, ...content);
  }
}

/** Each value as it may be logged, or one stand-in for all when a value has no end. */
function prepare<T>(values: readonly unknown[], convert: (value: unknown) => T): (T | string)[] {
  try {
    return values.map((value) => convert(value));
  } catch {
    return [FAULTY_CONTENT];
  }
}

function toText(value: unknown): string {
  // Only absent values and functions have no JSON text; their type says it all.
  return JSON.stringify(maskSecrets(value), describeError) ?? typeof value;
}

/** Errors keep their name and message in fields that JSON leaves out. */
function describeError(_key: string, value: unknown): unknown {
  return value instanceof Error ? maskSecrets(`${value.name}: ${value.message}`) : value;
}
