/*
 * Serves map tiles, address search and reverse lookup, turning path and query text into the values
 * that the town and tile code work with, and their results into SVG or JSON.
 */
import { Router } from 'express';
import type { Domain } from '../domain';
import { drawTile } from './tile';
import { toAnswer, findHouse, searchHouse } from './town';

const openRoutes = Router();

openRoutes.get('/maps/tiles/:zoom/:x/:y', ({ params }, response) => {
  // parseInt stops at the first character that is no digit, so a last part such as "5.png" still
  // gives 5.
  const [zoom, x, y] = [params.zoom, params.x, params.y].map((text) => parseInt(text, 10));
  response
    .set('Cache-Control', 'max-age=86400')
    .type('svg')
    .send(drawTile(zoom, x, y));
});

openRoutes.get('/maps/search', ({ query }, response) => {
  const house = searchHouse(`${query['q']}`);
  response.json(house ? [toAnswer(house)] : []);
});

openRoutes.get('/maps/address', ({ query }, response) => {
  const house = findHouse(Number(query['lat']), Number(query['lon']));
  response.json(house ? toAnswer(house) : { error: 'Unable to geocode' });
});

/** A map of a small town, with an address for each of its houses. */
export const mapsDomain: Domain = { openRoutes };
