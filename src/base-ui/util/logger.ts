import dayjs from 'dayjs';
import { isNativeShell, nativeLib } from '@hb/platform';
import { pad } from './strings';

/** The smaller, the more severe. */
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
 * It is static, so that code outside dependency injection can log too.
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
      nativeLib.getLoggerFlag((flag) => {
        if (typeof flag === 'boolean') this.setNativeLoggingEnabled(flag);
      });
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
      const pieces = encode(values).map((text) => text.slice(0, MAX_NATIVE_VALUE_LENGTH));
      nativeLib.writeLogEntry(tag, pieces.join(';'), isError);
    }
  }

  private static writeToConsole(level: LogLevel, tag: string, values: readonly unknown[]): void {
    const column = pad(' '.repeat(29 + level / 5), tag);
    const head = `[${dayjs().format()} ${level}] ${column} |`;
    const content = this.logAsString ? encode(values) : values;
    // eslint-disable-next-line no-console
    (level < LogLevel.INFO ? console.error : console.log)(head, ...content);
  }
}

/** The JSON text of each value, or one stand-in for all when a value has none. */
function encode(values: readonly unknown[]): string[] {
  try {
    // Only absent values and functions have no JSON text; their type says it all.
    return values.map((value) => JSON.stringify(value, describeError) ?? typeof value);
  } catch {
    return [FAULTY_CONTENT];
  }
}

/** Errors keep their name and message in fields that JSON leaves out. */
function describeError(_key: string, value: unknown): unknown {
  return value instanceof Error ? `${value.name}: ${value.message}` : value;
}
