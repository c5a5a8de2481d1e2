/*
 * Checks the default order of scenarios with one mixed list that touches each sorting rule.
 */
import { orderScenarios } from './scenario-order';

const manual = { triggers: [{ category: 'TIME' }, { category: 'MANUAL' }] };

it('puts first what runs, and what is run by hand, and sorts the rest by name', () => {
  const scenarios = [
    { label: 'Zeta' },
    { label: 'Garten', active: false, ...manual },
    { label: '10. Küche' },
    { label: '10 Flur' },
    { label: '7 Flur' },
    { label: 'abends' },
    { label: 'Übergabe' },
    { label: 'Wecken', ...manual },
    { label: '2. Küche' },
  ];
  // The scenario is spread last, so the `active: false` of "Garten" wins over the default.
  const ordered = orderScenarios(scenarios.map((scenario) => ({ active: true, ...scenario })));
  // "10 Flur" is read as number 10 and name "Flur", so it follows "abends". "7 Flur" does not
  // match the pattern and sorts with its digit.
  expect(ordered.map(({ label }) => label)).toEqual([
    'Wecken',
    '7 Flur',
    'abends',
    '10 Flur',
    '2. Küche',
    '10. Küche',
    'Übergabe',
    'Zeta',
    'Garten',
  ]);
});
