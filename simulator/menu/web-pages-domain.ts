import { Router } from 'express';
import type { Domain } from '../domain';

/** Pages of the web that the app leads to, by path. */
const pages = { payment: 'Zahlungen', support: 'Häufige Fragen' };

const openRoutes = Router();
for (const [path, title] of Object.entries(pages)) {
  openRoutes.get(`/${path}`, (_, response) => {
    response.send(`<!doctype html>
<html lang="de">
  <meta name="viewport" content="width=device-width">
  <title>${title}</title>
  <body style="font: 16px/1.5 system-ui; margin: 24px">
    <h1>${title}</h1>
    <p>So sähe die richtige Seite aus, wenn es sie gäbe.</p>
  </body>
</html>`);
  });
}

export const webPagesDomain: Domain = { openRoutes };
