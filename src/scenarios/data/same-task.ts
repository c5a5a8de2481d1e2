import type {
  ChildMapping,
  ScenarioTask,
  ScenarioTrigger,
  TaskConfiguration,
  TaskIdentifier,
  TaskProperties,
} from './scenario';

/*
 * What counts as the same task, in all copies of a scenario that the gateway and several phones have.
 *
 * Whoever edits a task puts a new one in its place, with a new web uid. So tasks with the same web uid
 * say the same. One that was edited elsewhere is known by its uids: the gateway keeps a task for each
 * item, and these go on with whatever takes the place of the task, but never with another one.
 */

type Maybe<T> = T | null | undefined;

/** One of the gateway's tasks. */
interface SentTask {
  readonly uid?: string | null;
  readonly category?: string;
  readonly configuration?: { readonly item?: string };
  readonly properties?: Pick<TaskProperties, 'webUid'>;
}

/** The web uid. Tasks that other apps have made lack it, but have to be the same each time they come. */
export function getWebUid({ properties, uid }: SentTask): string | undefined {
  return properties?.webUid ?? uid ?? undefined;
}

/** Whether nobody has edited the task, here or elsewhere. */
export function saySame(a: Maybe<ScenarioTask>, b: Maybe<ScenarioTask>): boolean {
  return a?.properties?.webUid === b?.properties?.webUid;
}

/** The same task, also when it was edited since, here or on another phone. */
export function findTask<T extends ScenarioTask>(
  tasks: readonly Maybe<T>[] = [],
  task: Maybe<ScenarioTask>,
): T | undefined {
  const ids = getIds(task);
  return tasks.find((one) => getIds(one).some((id) => ids.includes(id))) ?? undefined;
}

/** All by which the task is known. Older apps let a uid go on with another task, then for another item. */
function getIds(task: Maybe<ScenarioTask>): string[] {
  const { configuration, properties, uid } = task ?? {};
  const { items = {} } = configuration ?? {};
  const ofItems = Array.isArray(items)
    ? []
    : Object.entries(items).flatMap(([item, itemUid]) => (itemUid ? `${itemUid} ${item}` : []));
  const own = [properties?.webUid, uid].flatMap((id) => id || []);
  return [...own, ...ofItems, ...(properties?.formerIds ?? [])];
}

/**
 * An edited task of the same category goes on as the gateway's task, with all that its editor says nothing
 * of. A trigger keeps its conditions, whatever its category is now.
 */
export function takePlace<T extends ScenarioTrigger>(task: T, previous: T): T {
  const isSame = task.category === previous.category;
  const conditions = task.conditions ?? previous.conditions;
  return {
    ...(isSame && previous),
    ...task,
    uid: isSame ? previous.uid : undefined,
    ...(conditions && { conditions }),
    configuration: tieItems(task.configuration, isSame ? previous.configuration : undefined),
    properties: {
      ...(isSame && previous.properties),
      ...task.properties,
      childMapping: isSame ? previous.properties?.childMapping : undefined,
      formerIds: getIds(previous),
      templateStep: previous.properties?.templateStep,
    },
  };
}

/** Each item keeps its place and the gateway's task that served it, and no task of another category. */
export function tieItems(
  configuration: TaskConfiguration = {},
  previous?: TaskConfiguration,
): TaskConfiguration {
  if (!configuration.items || Array.isArray(configuration.items)) return configuration;
  const known = previous && !Array.isArray(previous.items) ? previous.items : undefined;
  const uids = Object.keys(configuration.items);
  const kept = Object.keys(known ?? {}).filter((uid) => uids.includes(uid));
  const items = [...new Set([...kept, ...uids])].map((uid) => [uid, known?.[uid] ?? null]);
  return { ...configuration, items: Object.fromEntries(items) };
}

/**
 * By item, the gateway's task that is to serve it. When all items are others than before, the first one
 * takes over the task.
 */
export function getUidsOfItems(
  { uid }: ScenarioTask,
  items: Readonly<Record<string, string | null>>,
): (readonly [item: string, uid: string | null | undefined])[] {
  const entries = Object.entries(items);
  const isTakenOver = entries.length === 1 || entries.every(([, itemUid]) => !itemUid);
  return isTakenOver ? entries.map(([item], index) => [item, index === 0 ? uid : null]) : entries;
}

/** The gateway's triggers that are one here have the same conditions, each with uids of its own. */
export function mapConditions(
  triggers: readonly (SentTask & { readonly conditions?: readonly SentTask[] })[],
): ChildMapping {
  const findConditions = (conditions: readonly SentTask[] = []): TaskIdentifier[] => {
    const others = [...conditions];
    return (triggers[0].conditions ?? []).map((first) => {
      const index = others.findIndex(
        (other) =>
          other.properties?.webUid === first.properties?.webUid &&
          other.category === first.category &&
          other.configuration?.item === first.configuration?.item,
      );
      const [found] = index < 0 ? [] : others.splice(index, 1);
      return { uid: found?.uid ?? null, category: first.category };
    });
  };
  return Object.fromEntries(
    triggers.flatMap(({ conditions, uid }) => (uid ? [[uid, findConditions(conditions)]] : [])),
  );
}

/** The uid of a condition under one of these triggers. Null for one that the gateway does not have there. */
export function getUidUnder(
  trigger: Maybe<string>,
  condition: Maybe<string>,
  mapping: ChildMapping = {},
): string | null {
  const positions = Object.values(mapping).map((conditions) =>
    conditions.findIndex(({ uid }) => uid && uid === condition),
  );
  return mapping[trigger ?? '']?.[Math.max(...positions)]?.uid ?? null;
}
