import { Router, type Response } from 'express';
import { createHash } from 'node:crypto';
import type { NamespaceEntry } from '../home/home';
import { fail, homeOf } from '../domain';

/** Collections that the apps of a home share. Their version changes with their content. */
export function namespaceRoutes(): Router {
  const routes = Router();
  const namespace = '/configs/gateways/:gateway/namespaces/:name';

  function sendVersion(response: Response, entries: NamespaceEntry[]): Response {
    const version = createHash('sha256').update(JSON.stringify(entries)).digest('hex');
    return response.set('x-data-version', version.slice(0, 16));
  }

  routes.get(namespace, ({ params }, response) => {
    const entries = homeOf(response).namespaces.get(params.name);
    if (entries) sendVersion(response, entries).json(entries);
    else fail(response, 404, `no namespace ${params.name}`);
  });

  routes.post(namespace, ({ params, body }, response) => {
    homeOf(response).namespaces.set(params.name, body);
    sendVersion(response, body).status(204).end();
  });

  const item = `${namespace}/:id`;

  routes.get(item, ({ params }, response) => {
    const entries = homeOf(response).namespaces.get(params.name);
    const entry = entries?.find(({ id }) => id === params.id);
    if (entry) response.json(entry);
    else fail(response, 404, `no entry ${params.id}`);
  });

  routes.post(item, ({ params, body }, response) => {
    replaceEntry(response, params, [{ id: params.id, values: body.values }]);
  });

  routes.delete(item, ({ params }, response) => {
    replaceEntry(response, params, []);
  });

  function replaceEntry(
    response: Response,
    { name, id }: { name: string; id: string },
    replacement: NamespaceEntry[],
  ): void {
    const { namespaces } = homeOf(response);
    const others = (namespaces.get(name) ?? []).filter((entry) => entry.id !== id);
    const entries = [...others, ...replacement];
    namespaces.set(name, entries);
    sendVersion(response, entries).status(204).end();
  }

  return routes;
}
