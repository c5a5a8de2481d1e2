import { NativeCallback } from './native-shell';

/**
 * The calls to the native shell's plugins: one method an operation, with the plugin's arguments and
 * then the callbacks. Answers come later than the call.
 */
export class NativeLib {
  /** Answers whether the native log takes lines of all levels. */
  getLoggerFlag(success?: NativeCallback, failure?: NativeCallback): void {
    this.call('QVLoggerPlugin', 'getLoggerFlag', [], success, failure);
  }

  writeLogEntry(tag: string, message: string, forceLogging: boolean): void {
    this.call('QVLoggerPlugin', 'writeLogEntry', [tag, message, forceLogging]);
  }

  private call(
    plugin: string,
    action: string,
    args: readonly unknown[],
    success?: NativeCallback,
    failure?: NativeCallback,
  ): void {
    const shell = window.hearthbloomShell;
    if (shell) shell.call(plugin, action, args, success, failure);
    else failure?.('The native shell is not available');
  }
}

export const nativeLib = new NativeLib();
