/*
 * Starts the app with its configuration, without waiting for the result.
 */
import { startApp } from '@hb/core/startup';
import { appConfig } from './app.config';

void startApp(appConfig);
