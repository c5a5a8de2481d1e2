export { PointerHarness } from '../components/directives/pointer.harness';
