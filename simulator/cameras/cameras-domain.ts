/*
 * Answers the backend's requests about cameras: open live addresses, stored pictures behind the
 * login, and an order for tests. An open request first passes a check of its token and only then
 * reaches the live stream, so the two `openRoutes.use` calls must keep their order. The other
 * routes find their home with `homeOf` and leave the work to its `Cameras` object, which all
 * requests of that home share.
 */
import { Router } from 'express';
import { done, fail, homeOf, type Domain } from '../domain';
import { homesOf } from '../homes';
import { camerasOf } from './cameras';
import { liveStreamRoutes } from './live-stream';

/** Video players send no login, so live addresses say themselves whose camera it is. */
const openRoutes = Router();
openRoutes.use(
  '/cameras/:user/:thing/:token',
  ({ method, originalUrl, params }, response, next) => {
    const home = homesOf(response).of(params.user);
    const refuse = (status: number) => void response.sendStatus(status);
    // Looked up only when `answer` runs, so a token that lapses before then is refused with 403.
    const isValid = () => camerasOf(home).isValid(params.thing, params.token);
    const answer = () => (isValid() ? next() : refuse(403));
    home.reception.receive(`${method} ${originalUrl}`, undefined, answer, refuse);
  },
);
openRoutes.use('/cameras/:user/:thing/:token', liveStreamRoutes());

const routes = Router();
const cameras = '/storage-service/api/v1/gateways/:gateway/cameras';

routes.get(`${cameras}/:thing/summary`, ({ params }, response) => {
  response.json(camerasOf(homeOf(response)).summarize(params.thing));
});
routes
  .route(`${cameras}/:thing/images`)
  .get(({ params, query }, response) => {
    const pictures = camerasOf(homeOf(response)).list(params.thing);
    // Query values come as text or not at all. "offset=5&limit=14" gives slice(5, 19), and without
    // both the slice runs from 0 to Infinity, the whole list.
    const offset = Number(query['offset'] ?? 0);
    const end = offset + Number(query['limit'] ?? Infinity);
    response.json(pictures.slice(offset, end).map(({ date, uuid }) => ({ date, uuid })));
  })
  .post(({ body, originalUrl, params }, response) => {
    if (typeof body !== 'string') return fail(response, 415, 'a picture comes as text');
    const { uuid } = camerasOf(homeOf(response)).store(params.thing, body);
    response.status(201).location(`${originalUrl}/${uuid}`).end();
  })
  .delete(({ params }, response) => {
    // Without an id all pictures go. The camera keeps an empty list, which `list` does not fill
    // again.
    camerasOf(homeOf(response)).remove(params.thing);
    done(response);
  });
routes
  .route(`${cameras}/:thing/images/:id`)
  .get(({ params }, response) => {
    const pictures = camerasOf(homeOf(response)).list(params.thing);
    const picture = pictures.find(({ uuid }) => uuid === params.id);
    if (picture) response.type('text').send(picture.base64);
    else fail(response, 404, `no picture ${params.id}`);
  })
  .delete(({ params }, response) => {
    camerasOf(homeOf(response)).remove(params.thing, params.id);
    done(response);
  });
routes.delete(`${cameras}/images`, (_, response) => {
  camerasOf(homeOf(response)).removeAll();
  done(response);
});

const orders = Router();
orders.delete('/cameras/addresses', (_, response) => {
  camerasOf(homeOf(response)).letAddressesLapse();
  done(response);
});

/** Live pictures and videos of the cameras, and the pictures that the backend keeps of them. */
export const camerasDomain: Domain = { start: camerasOf, openRoutes, routes, orders };
