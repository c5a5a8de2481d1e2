/*
 * Copies a sent trigger, condition or action by walking the field list that `taskTypes` has for
 * its kind and category, not the sent fields. Surplus fields thus vanish without an error, while a
 * listed one whose check fails is refused with 400. Conditions are not copied; `Scenarios.store`
 * adds them to a trigger afterwards.
 */
import { Refusal } from '../home/records';
import type { Task } from './records';
import { durationFields, taskTypes, type Fields, type TaskKind } from './task-types';

const properties = [
  ...['templateStep', 'webUid', 'iconId', 'color'],
  ...['tabPageName', 'subPage', 'specificTarget', 'specificTargetLabel'],
];

/** The part of a sent task that the gateway keeps: the fields that it knows. These have to fit. */
export function keepTask(task: Task, kind: TaskKind, uid: string): Task {
  const { category } = task;
  const type = taskTypes[kind][category];
  if (!type) throw new Refusal(400, `there is no ${kind} ${category}`);
  const name = `${kind} ${category}`;
  // `items: null` comes first, so a type that lists `items` itself overrides it. A type with an
  // `item` field does not get it.
  const kept: Task = {
    uid,
    category,
    configuration: {
      ...(!('item' in type.fields) && { items: null }),
      ...take(task.configuration, type.fields, name),
    },
    properties: Object.fromEntries(
      Object.entries(task.properties ?? {}).filter(
        ([property, value]) => properties.includes(property) && value != null,
      ),
    ),
  };
  for (const duration of ['backToInitialState', 'delayedExecution'] as const) {
    const found = task[duration];
    if (found) kept[duration] = take(found, durationFields, `${duration} of ${name}`);
  }
  return kept;
}

function take<Kind extends object>(record: Kind, fields: Fields<Kind>, name: string): Kind {
  const names = Object.keys(fields) as (keyof Kind & string)[];
  const found = names.map((field) => {
    const value = record?.[field];
    if (fields[field]?.(value)) return [field, value];
    throw new Refusal(400, `${name}: ${field} cannot be ${JSON.stringify(value)}`);
  });
  return Object.fromEntries(found);
}
