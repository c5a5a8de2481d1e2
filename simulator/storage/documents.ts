import express, { Router } from 'express';
import { readFile, stat } from 'node:fs/promises';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';
import type { Home } from '../home/home';
import { homeOf } from '../domain';

const assets = fileURLToPath(new URL('../../src/assets/', import.meta.url));

const paths = new Map([
  ['WIZARD', 'documents/thing-binding-wizards.json'],
  ['THING_CONFIG', 'documents/thing-type-infos.json'],
  ['LANGUAGE_FILE', 'i18n/de_DE.json'],
  ['CHANGELOG', 'documents/menu-content/changelog-content.json'],
  ['ICONS', 'icons/icons.json'],
  ['IMPRINT_CONTENT', 'documents/menu-content/imprint-content.json'],
  ['LICENSE_CONTENT', 'documents/menu-content/license-content.json'],
  ['DATA_PRIVACY_CONTENT', 'documents/menu-content/privacy-content.json'],
  ['THING_MANUALS_CONTENT', 'documents/menu-content/manuals-content.json'],
  ['ILLUSTRATION_PATHS', 'documents/illustration-paths.json'],
]);

/** Documents and pictures that the backend can renew without a new app. Nobody has to log in. */
export function documentRoutes(): Router {
  const routes = Router();

  routes.get('/documents', async ({ query }, response) => {
    const type = String(query['documentType']);
    const typeVersion = type === 'CHANGELOG' ? '5' : '1';
    const document = await findDocument(type, homeOf(response));
    const known = Date.parse(String(query['releasedAfter']));
    const isKnown = document && Date.parse(document.version) <= known;
    if (!document || isKnown || query['documentTypeVersion'] !== typeVersion) {
      response.status(204).end();
    } else {
      response.set('x-data-version', document.version).json(document.data);
    }
  });

  routes.use('/resources', express.static(assets));
  return routes;
}

/**
 * The document that a test released, else the file in this working copy. Its version is the time
 * when it was saved.
 */
async function findDocument(
  type: string,
  home?: Home,
): Promise<{ version: string; data: unknown } | undefined> {
  const released = home?.documents.get(type);
  const path = paths.get(type);
  if (released || !path) return released;
  try {
    const file = join(assets, path);
    const version = (await stat(file)).mtime.toISOString();
    return { version, data: JSON.parse(await readFile(file, 'utf8'), speakFreely) };
  } catch {
    return undefined; // There is no such file yet.
  }
}

/**
 * Other backends write the pages of wizards less neatly than the app's own copy does: what is absent may be
 * null, and there are kinds of buttons that no app knows yet.
 */
function speakFreely(_name: string, part: unknown): unknown {
  const { message, pageId, proceeders, type } = (part ?? {}) as Record<string, unknown>;
  if (pageId !== undefined) {
    const hint = { type: 'HINT', text: null, action: { type: 'showHint', params: null } };
    const empty = { parameters: null, inputs: null };
    return { ...empty, ...(part as object), proceeders: [hint, ...((proceeders as []) ?? [])] };
  }
  if (type === 'INTERACTION') return { parameters: null, ...(part as object) };
  if (message !== undefined) return { onSuccess: null, onError: null, ...(part as object) };
  return part;
}
