import express, { Router } from 'express';
import { extname } from 'node:path';

/**
 * Files whose names change with their content, so that browsers may keep them for ever. Those in
 * `assets/` keep their names.
 */
const HASHED_NAME = /^(?!\/assets\/).*-[\w-]{8}\.\w+$/;

/** The built app. Every path without a file name belongs to its router. */
export function appRoutes(folder: string): Router {
  const routes = Router();
  const options = { maxAge: '1y', immutable: true };
  const files = express.static(folder);
  const hashedFiles = express.static(folder, options);

  routes.use((request, response, next) =>
    (HASHED_NAME.test(request.path) ? hashedFiles : files)(request, response, next),
  );
  routes.get('/{*path}', ({ path }, response) => {
    if (path.startsWith('/assets/') || extname(path)) response.sendStatus(404);
    else response.sendFile('index.html', { root: folder });
  });
  return routes;
}
