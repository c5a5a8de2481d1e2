import { Refusal } from '../home/records';
import type { Task } from './records';

const settings = [
  ...['item', 'items', 'value', 'operator', 'pushed', 'pushType', 'tone', 'imageCount', 'interval'],
  ...['days', 'at', 'from', 'to', 'astroTime', 'astroTimeSpan', 'geofenceAssignmentUID'],
  ...['scenario', 'recipients', 'subject', 'message', 'template', 'configuration'],
];
const properties = [
  ...['templateStep', 'webUid', 'iconId', 'color'],
  ...['tabPageName', 'subPage', 'specificTarget', 'specificTargetLabel'],
];
const duration = ['value', 'unit'];

/** What the gateway keeps of a task that an app sends: only the fields that it knows. */
export function keepTask(task: Task, uid: string): Task {
  const { items } = task.configuration;
  if (items && !Array.isArray(items)) throw new Refusal(400, 'each item needs a task of its own');
  const kept: Task = {
    uid,
    category: task.category,
    configuration: pick(task.configuration, settings),
    properties: pick(task.properties, properties),
  };
  for (const name of ['backToInitialState', 'delayedExecution'] as const) {
    const found = task[name];
    if (found) kept[name] = pick(found, duration);
  }
  return kept;
}

function pick<Kind extends object>(record: Kind, names: string[]): Kind {
  const known = Object.entries(record ?? {}).filter(
    ([name, value]) => names.includes(name) && value != null,
  );
  return Object.fromEntries(known) as Kind;
}
