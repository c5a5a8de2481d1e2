export { providePairing } from './provide-pairing';
