import { Router } from 'express';
import { done, homeOf, type Domain } from '../domain';
import { documentRoutes } from './documents';
import { imageRoutes } from './images';
import { namespaceRoutes } from './namespaces';

const API = '/storage-service/api/v1';

const orders = Router();
orders.put('/documents/:type', ({ params, body }, response) => {
  const { version = new Date().toISOString(), data } = body;
  homeOf(response).documents.set(params.type, { version, data });
  done(response);
});

/** What the backend keeps: documents for every app, and what the apps of a home share. */
export const storageDomain: Domain = {
  openRoutes: Router().use(API, documentRoutes()),
  routes: Router().use(API, namespaceRoutes(), imageRoutes()),
  orders,
};
