import type { Domain } from '../domain';

/** Not furnished yet: the home has none. */
export const scenariosDomain: Domain = {
  topics: {
    'scenarios-v1': () => ({ name: 'scenario.scenarios', modelDate: '2025-01-01', content: [] }),
    'geofence-assignments-v1': () => ({
      name: 'geofence.geofence-assignments',
      modelDate: '2025-01-01',
      content: [],
    }),
  },
};
