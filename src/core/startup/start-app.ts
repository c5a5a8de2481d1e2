import type { ApplicationConfig } from '@angular/core';
import { bootstrapApplication } from '@angular/platform-browser';
import { Logger, LogLevel } from '@hb/base-ui/util';
import { isNativeShell } from '@hb/platform';
import { parkAppLinks } from './app/app-links';
import { RouterComponent } from './router.component';

/** Fixed, for without the app there is no table of texts. */
const FAILURE = 'Die App konnte nicht starten. Bitte schließe sie und öffne sie noch einmal.';

/** Starts the app; in the native shell as soon as its plugins are there. */
export async function startApp(config: ApplicationConfig): Promise<void> {
  parkAppLinks();
  try {
    if (isNativeShell()) await shellReady();
    // Loading the code was one task. Before the next long one, the browser may draw.
    await new Promise((resolve) => setTimeout(resolve));
    await bootstrapApplication(RouterComponent, config);
  } catch (error) {
    // The app may have failed before it set up its log.
    Logger.init(true, LogLevel.FATAL, false);
    Logger.log(LogLevel.FATAL, 'startApp', 'The app could not start:', error);
    const message = document.createElement('p');
    message.style.padding = '24px';
    message.textContent = FAILURE;
    document.querySelector('hb-router')!.replaceChildren(message);
  }
}

function shellReady(): Promise<unknown> {
  return new Promise((resolve) => document.addEventListener('shellready', resolve, { once: true }));
}
