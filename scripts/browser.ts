/*
 * Prefers a browser that is already on the machine to the slow work of installing one. All
 * commands run synchronously, so a caller gets the path only once the browser is in place.
 */
import { execSync } from 'node:child_process';
import { accessSync, constants } from 'node:fs';
import { delimiter, join } from 'node:path';
import { chromium } from 'playwright';

const names = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable'];

/** The browser for tests and measurements: the one in CHROME_BIN, one on the PATH, or a new one. */
export function findBrowser(): string {
  return process.env['CHROME_BIN'] || findOnPath() || installBrowser();
}

function findOnPath(): string | undefined {
  const folders = (process.env['PATH'] ?? '').split(delimiter);
  // The order of the folders counts before that of the names: all names are tried in the first
  // folder before the second one.
  return folders.flatMap((folder) => names.map((name) => join(folder, name))).find(canRun);
}

function canRun(file: string): boolean {
  try {
    accessSync(file, constants.X_OK);
    return true;
  } catch {
    return false;
  }
}

function installBrowser(): string {
  // Playwright tells this path even before it has downloaded anything, so the file itself is
  // checked.
  if (canRun(chromium.executablePath())) return chromium.executablePath();
  console.log('Installing a browser …');
  if (process.getuid?.() === 0 && canRun('/usr/bin/apt-get')) {
    try {
      run('apt-get update');
      run('apt-get install --yes chromium');
      // Searches again, because the package may bring no command of a known name. Then the
      // download by Playwright follows.
      const installed = findOnPath();
      if (installed) return installed;
    } catch {
      // Some Debian-like systems lack this package.
    }
  }
  run('npx playwright install chromium');
  return chromium.executablePath();
}

function run(command: string): void {
  execSync(command, {
    stdio: ['ignore', 'ignore', 'inherit'],
    env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' },
  });
}
