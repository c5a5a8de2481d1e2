import { Router } from 'express';
import { randomUUID } from 'node:crypto';
import { fail, homeOf } from '../domain';

/** The pictures that users gave their things and rooms, as Base64 text. */
export function imageRoutes(): Router {
  const routes = Router();
  const images = '/gateways/:gateway/images';

  routes.post(images, (request, response) => {
    if (typeof request.body !== 'string') return fail(response, 415, 'a picture comes as text');
    const id = randomUUID();
    homeOf(response).images.set(id, request.body);
    response.status(201).location(`${request.baseUrl}${request.path}/${id}`).end();
  });

  routes.get(`${images}/:id`, ({ params }, response) => {
    const image = homeOf(response).images.get(params.id);
    if (image) response.type('text').send(image);
    else fail(response, 404, `no image ${params.id}`);
  });

  routes.delete(`${images}/:id`, ({ params }, response) => {
    homeOf(response).images.delete(params.id);
    response.status(204).end();
  });

  return routes;
}
