/** What the native shell puts on the window. */
export interface HearthbloomShell {
  readonly platform: string;
  readonly device?: { readonly name: string; readonly osVersion: string; readonly model?: string };
  readonly app?: { readonly version: string; readonly buildNumber: string };
  call(
    plugin: string,
    action: string,
    args: readonly unknown[],
    success?: (answer: unknown) => void,
    failure?: (answer: unknown) => void,
  ): void;
  /** The app's own files on the phone. A browser's `navigator.storage` has the same form. */
  readonly files?: { getDirectory(): Promise<FileSystemDirectoryHandle> };
  exitApp?(): void;
  readonly statusBar?: { show(): void; setBackgroundColor(color: string): void };
  readonly splashScreen?: { hide(): void };
}

declare global {
  interface Window {
    hearthbloomShell?: HearthbloomShell | null;
    /** The shell calls it with every link that opens the app. */
    openAppLink?: (link: string) => void;
  }
}

const USER_AGENT_MARKER = /hearthbloomshell/i;

export function isNativeShell(): boolean {
  return USER_AGENT_MARKER.test(navigator.userAgent) || window.hearthbloomShell != null;
}

export function isAndroid(): boolean {
  return runsOn('android');
}

export function isIos(): boolean {
  return runsOn('ios');
}

function runsOn(platform: string): boolean {
  return window.hearthbloomShell?.platform.toLowerCase() === platform;
}
