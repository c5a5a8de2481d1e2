import { StringUtils } from '@hb/base-ui/util';
import type { Scenario } from '@hb/scenarios/data';

/**
 * A number that users put before a name, and any one character after it: "12. Garten", "3) Garten". In
 * "12 Garten" that character is the 2, and "7 Garten" has none.
 */
const NUMBERED = /^(\d+.) (.*)$/s;

/**
 * The order until users choose their own: active ones first, among them those that are run by hand,
 * then by name. Numbers before names count only between equal names.
 */
export function orderScenarios(scenarios: readonly Scenario[]): Scenario[] {
  return scenarios
    .map((scenario) => ({ scenario, ...readLabel(scenario.label) }))
    .sort(
      (a, b) =>
        Number(b.scenario.active ?? false) - Number(a.scenario.active ?? false) ||
        Number(isRunByHand(b.scenario)) - Number(isRunByHand(a.scenario)) ||
        StringUtils.compareNames(a.name, b.name) ||
        a.number - b.number,
    )
    .map(({ scenario }) => scenario);
}

export function isRunByHand({ triggers }: Scenario): boolean {
  return triggers?.some(({ category }) => category === 'MANUAL') ?? false;
}

function readLabel(label: string): { name: string; number: number } {
  const [, number, name] = NUMBERED.exec(label) ?? ['', '0', label];
  return { name, number: Number.parseInt(number, 10) };
}
