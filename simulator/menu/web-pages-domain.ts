import { Router } from 'express';
import type { Domain } from '../domain';
import { webPage } from '../web-page';

/** Pages of the web that the app leads to, by path. */
const pages = { payment: 'Zahlungen', support: 'Häufige Fragen' };
const content = '<p>So sähe die richtige Seite aus, wenn es sie gäbe.</p>';

const openRoutes = Router();
for (const [path, title] of Object.entries(pages)) {
  openRoutes.get(`/${path}`, (_, response) => {
    response.send(webPage(title, content));
  });
}

/** Help pages. Each device has one, whose address ends in a number and the name of the device. */
openRoutes.get('/support/sections/:page', ({ params }, response) => {
  const title = params.page.replace(/^\d+/, '').replaceAll('-', ' ').trim();
  if (/^[\p{L}\d ]+$/u.test(title)) response.send(webPage(title, content));
  else response.sendStatus(404);
});

export const webPagesDomain: Domain = { openRoutes };
