import { NumberUtils, Read } from '@hb/base-ui/util';
import { getWebUid, mapConditions } from './same-task';
import type {
  Scenario,
  ScenarioProperties,
  ScenarioTask,
  ScenarioTrigger,
  TaskConfiguration,
  TaskProperties,
} from './scenario';

/*
 * The gateway keeps a task for each item of a device: three lamps that go on together are three of its
 * actions. The app shows and edits them as one. They belong together by their `webUid`, and the item
 * map keeps the uids of all of them, so that saving renews the gateway's tasks and makes no new ones.
 */

/** As the gateway sends it, or as this phone has kept it. */
interface SentTask extends Omit<ScenarioTask, 'configuration' | 'properties'> {
  readonly configuration?: TaskConfiguration & { readonly item?: string };
  readonly properties?: Omit<TaskProperties, 'templateStep'> & { readonly templateStep?: string };
  readonly conditions?: SentTask[];
}

interface SentScenario extends Omit<Scenario, 'triggers' | 'actions'> {
  readonly triggers?: SentTask[];
  readonly actions?: SentTask[];
}

const readItemMap = Read.map((uid) => Read.text(uid, '') ?? null);
const readItems: Read.Reader<NonNullable<TaskConfiguration['items']>> = (items, path) =>
  Array.isArray(items) ? Read.list(Read.text)(items, path) : readItemMap(items, path);

const taskFields = {
  category: Read.text,
  configuration: Read.record<NonNullable<SentTask['configuration']>>({
    item: Read.text,
    items: readItems,
    recipients: Read.list(Read.text),
    days: Read.list(Read.number),
  }),
  properties: Read.record<NonNullable<SentTask['properties']>>({
    webUid: Read.text,
    templateStep: Read.textOfFact,
  }),
};
const readTask = Read.record<SentTask>(taskFields);
const readFields = Read.record<SentScenario>({
  uid: Read.text,
  label: Read.text,
  active: Read.flag,
  status: Read.text,
  scenarioTemplate: Read.text,
  properties: Read.record<ScenarioProperties>({
    scenarioTemplate: Read.text,
    iconId: Read.text,
    color: Read.text,
  }),
  triggers: Read.list(Read.record<SentTask>({ ...taskFields, conditions: Read.list(readTask) })),
  actions: Read.list(readTask),
});

/** Takes a scenario in the gateway's form, or one that is in the app's form already. */
export const transferToScenarioWebModel: Read.Reader<Scenario> = (record, path) => {
  const scenario = readFields(record, path);
  if (!scenario) return undefined;
  const { label = '', properties, triggers = [], actions = [] } = scenario;
  return {
    ...scenario,
    label,
    scenarioTemplate: properties?.scenarioTemplate ?? scenario.scenarioTemplate ?? 'CUSTOM',
    triggers: combineTasks(triggers),
    actions: combineTasks(actions),
  };
};

function combineTasks(tasks: readonly SentTask[]): ScenarioTrigger[] {
  const combined: ScenarioTrigger[] = [];
  for (const { conditions, ...sent } of tasks) {
    const { item, ...configuration } = sent.configuration ?? {};
    const { templateStep, ...others } = sent.properties ?? {};
    const webUid = getWebUid(sent) ?? NumberUtils.uuidv4();
    const isOfItem = ({ configuration }: SentTask) => configuration?.item !== undefined;
    const parts = isOfItem(sent)
      ? tasks.filter((task) => isOfItem(task) && getWebUid(task) === webUid)
      : [{ ...sent, conditions }];
    const childMapping = others.childMapping ?? (conditions && mapConditions(parts));
    const properties = {
      ...others,
      webUid,
      ...(templateStep !== undefined && { templateStep: Number.parseInt(templateStep, 10) }),
      ...(childMapping && { childMapping }),
    };
    const task = {
      ...sent,
      configuration,
      properties,
      ...(conditions && { conditions: combineTasks(conditions) }),
    };
    const sentUid = sent.uid ?? null;
    const index = combined.findIndex((earlier) => earlier.properties?.webUid === webUid);
    if (item !== undefined) {
      // Of tasks for several items, all else is taken from the first.
      const { configuration: first, ...one } = combined[index] ?? task;
      const items = { ...first?.items, [item]: sentUid };
      combined[index < 0 ? combined.length : index] = {
        ...one,
        configuration: { ...first, items },
      };
    } else if (Array.isArray(configuration.items)) {
      const items = Object.fromEntries(configuration.items.map((uid: string) => [uid, sentUid]));
      combined[index < 0 ? combined.length : index] = {
        ...task,
        configuration: { ...configuration, hasItemsList: true, items },
      };
    } else {
      // Tasks without devices are never one, so each needs an id of its own.
      const isTaken = index >= 0 && sentUid !== null;
      combined.push(isTaken ? { ...task, properties: { ...properties, webUid: sentUid } } : task);
    }
  }
  return combined;
}
