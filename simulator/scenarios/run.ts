import { camerasOf } from '../cameras/cameras';
import type { Home } from '../home/home';
import { Refusal, type DecimalValue, type ItemState } from '../home/records';
import type { Duration, Scenario, Task, TaskConfiguration } from './records';
import type { Scenarios } from './scenarios';

const seconds = { HOURS: 3600, MINUTES: 60, SECONDS: 1 };

/** Does what a scenario is for. Devices out of reach are left out. */
export function carryOut(home: Home, scenarios: Scenarios, { actions }: Scenario): void {
  for (const action of actions) {
    after(action.delayedExecution, () => perform(home, scenarios, action));
  }
}

function perform(
  home: Home,
  scenarios: Scenarios,
  { category, configuration, backToInitialState }: Task,
): void {
  const { item, scenario, value } = configuration;
  if (scenario) scenarios.setActive(scenario, value === true);
  if (!item) return;
  if (category === 'IMAGE') return takePictures(home, item, configuration);
  const { state } = home.things.getItem(item);
  home.things.command(item, toStateValue(state, value));
  if (backToInitialState) {
    after(backToInitialState, () => home.things.command(item, state.value));
  }
}

function takePictures(home: Home, item: string, { imageCount = 1, interval }: TaskConfiguration) {
  const cameraUID = item.slice(0, item.lastIndexOf(':'));
  for (let taken = 0; taken < imageCount; taken++) {
    const wait: Duration = { value: taken * (interval ?? 1), unit: 'SECONDS' };
    after(wait, () => camerasOf(home).takePicture(cameraUID));
  }
}

function toStateValue({ type, value }: ItemState, wanted: unknown): unknown {
  return type === 'DECIMAL' ? { ...(value as DecimalValue), decimalNumber: wanted } : wanted;
}

function after(duration: Duration | undefined, act: () => void): void {
  const attempt = () => {
    try {
      act();
    } catch (error) {
      if (!(error instanceof Refusal)) throw error;
    }
  };
  if (!duration?.value) attempt();
  else setTimeout(attempt, duration.value * seconds[duration.unit] * 1000).unref();
}
