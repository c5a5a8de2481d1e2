// The proxy settings of `ng serve`. Reading them also starts the simulated home, which runs as long
// as `ng serve` does.
import { register } from 'tsx/esm/api';

register();
const { startSimulator } = await import('../simulator/server.ts');
const { url } = await startSimulator({ reportInterval: 10_000 });

/** All folders but the development server's own belong to the simulated home. */
const homePaths = '^/(?!assets/|media/|@)[^/.]+/';
export default { [homePaths]: { target: url, ws: true } };
