import { camerasOf } from '../cameras/cameras';
import type { Home } from '../home/home';
import { Refusal, type DecimalValue } from '../home/records';
import { tellUsers } from '../menu/messages-domain';
import type { Duration, Task, TaskConfiguration } from './records';
import type { Scenarios } from './scenarios';

/** Carries out an action, whose configuration has been checked. */
export type Perform = (
  scenarios: Scenarios,
  configuration: Required<TaskConfiguration>,
  task: Task,
) => void;

const seconds = { HOURS: 3600, MINUTES: 60, SECONDS: 1 };
/** The longest wait of a timer, in ms. */
const LONGEST = 2 ** 31 - 1;

/** Acts now, or after a time. A `Refusal`, as of a device out of reach, is ignored. */
export function after(duration: Duration | undefined, act: () => void): NodeJS.Timeout | undefined {
  const attempt = () => {
    try {
      act();
    } catch (error) {
      if (!(error instanceof Refusal)) throw error;
    }
  };
  if (!duration?.value) return void attempt();
  const time = duration.value * seconds[duration.unit] * 1000;
  return setTimeout(attempt, Math.min(time, LONGEST)).unref();
}

/** Sets an item, for good or for a while. After that, it gets back its value before all changes. */
export const setItem: Perform = ({ home, returns }, { item, value }, { backToInitialState }) => {
  const { state } = home.things.getItem(item);
  const isLevel = state.type === 'DECIMAL';
  home.things.command(
    item,
    isLevel ? { ...(state.value as DecimalValue), decimalNumber: value } : value,
  );
  const earlier = returns.get(item);
  clearTimeout(earlier?.timer);
  returns.delete(item);
  if (!backToInitialState) return;
  const initial = earlier ? earlier.value : state.value;
  const timer = after(backToInitialState, () => {
    returns.delete(item);
    home.things.command(item, initial);
  });
  returns.set(item, { value: initial, timer });
};

export const takePictures: Perform = ({ home }, { item, imageCount, interval }) => {
  const cameraUID = item.slice(0, item.lastIndexOf(':'));
  for (let taken = 0; taken < imageCount; taken++) {
    after({ value: taken * interval, unit: 'SECONDS' }, () =>
      camerasOf(home).takePicture(cameraUID),
    );
  }
};

export const activate: Perform = (scenarios, { scenario, value }) =>
  scenarios.setActive(scenario, value === true);

export const sendMessage: Perform = ({ home }, { subject, message }, { properties }) => {
  const { iconId, color } = properties;
  tellUsers(home, { subject, message, infos: { iconId, color } });
};

/** Whether a condition is met now. One about presence always is, for phones report no places. */
export function holds(home: Home, { configuration }: Task): boolean {
  const { item, operator, value, days, from = '', to = '', astroTimeSpan } = configuration;
  const now = new Date();
  const time = now.toTimeString().slice(0, 5);
  if (item) {
    if (!home.things.hasItem(item)) return false;
    const { state } = home.things.getItem(item);
    const measured = Number((state.value as DecimalValue).decimalNumber ?? state.value);
    const difference = measured - Number(value);
    return { LT: difference < 0, GT: difference > 0, EQ: difference === 0 }[operator ?? 'EQ'];
  }
  if (astroTimeSpan) return (time >= '07:00' && time < '19:00') === (astroTimeSpan === 'DAY');
  return !days || (days.includes(now.getDay() || 7) && from <= time && time < to);
}
