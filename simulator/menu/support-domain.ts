/*
 * Collects the support tickets of each home and hands them out again, unchanged, through the
 * orders router.
 */
import { Router } from 'express';
import { fail, homeOf, perHome, type Domain } from '../domain';

/** The questions to the support, in the order of their arrival. */
const ticketsOf = perHome((): unknown[] => []);

const routes = Router();
routes.post('/features/api/v1/support-tickets', ({ body }, response) => {
  // A request without a body falls back to an empty object, so it gets the 400 below instead of
  // throwing.
  const { subject, description, contactEmailAddress } = body ?? {};
  if (!subject || !description || !contactEmailAddress) {
    return fail(response, 400, 'a ticket needs a subject, a description and an address');
  }
  ticketsOf(homeOf(response)).push(body);
  response.status(201).json({});
});

const orders = Router();
orders.get('/tickets', (_, response) => {
  response.json(ticketsOf(homeOf(response)));
});

export const supportDomain: Domain = { orders, routes };
