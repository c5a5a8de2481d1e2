import { Router } from 'express';
import type { Domain } from '../domain';

const routes = Router();
routes.get('/alexa/api/v1/supportedItemCategories', (_, response) => {
  response.json(['SWITCH', 'DIMMER', 'SHUTTER', 'TEMPERATURE_SETPOINT']);
});

/** What voice assistants can control. Two devices share a name, which they cannot tell apart. */
export const voiceDomain: Domain = {
  routes,
  start: (home) => {
    const names = ['qzm:bedside-lamp', 'qzm:night-light'].map((referenceUID) => ({
      id: referenceUID,
      values: { referenceUID, voiceName: 'Nachtlicht' },
    }));
    home.namespaces.get('things-meta')!.push(...names);
  },
};
