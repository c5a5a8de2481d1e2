// The proxy settings of `ng serve`. Reading them also starts the simulated home, which runs as long
// as `ng serve` does.
import { register } from 'tsx/esm/api';

register();
const { startSimulator } = await import('../simulator/server.ts');
const { url } = await startSimulator({ reportInterval: 10_000 });

const services = [
  '/oauth',
  '/simulator',
  '/gateway',
  '/user-service',
  '/storage-service',
  '/notification-service',
  '/hearth-ready-service',
  '/features',
  '/cameras',
  '/alexa',
  '/geofencing',
  '/maps',
  '/netatmo',
  '/payment',
  '/support',
];
export default Object.fromEntries(services.map((path) => [path, { target: url, ws: true }]));
