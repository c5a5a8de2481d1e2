import { Read } from '@hb/base-ui/util';
import type { ThingWizardActionType } from './thing-wizard-action';
import type { RepositoryCategory, RepositoryThingType, WizardDefinition } from './wizard-document';

/*
 * What the app does not know does no harm: other kinds of buttons are ignored, and other actions are refused
 * when their turn comes. Only a defective list of pages makes a wizard useless, for it would lead the user
 * nowhere, or begin to search too early.
 */

type Check = (value: unknown) => boolean;
type Fields = Readonly<Record<string, unknown>>;

const isText: Check = (value) => typeof value === 'string';
const isNumber: Check = (value) => typeof value === 'number';
const isRecord = (value: unknown): value is Fields =>
  typeof value === 'object' && value !== null && !Array.isArray(value);
const recordOf =
  (fields: Readonly<Record<string, Check>>): Check =>
  (value) =>
    isRecord(value) && Object.entries(fields).every(([name, check]) => check(value[name]));
const optional =
  (check: Check): Check =>
  (value) =>
    value == null || check(value);

/** What an action cannot do without. What follows it is looked at by itself. */
const neededParams: Partial<Record<ThingWizardActionType, Check>> = {
  sendToGateway: recordOf({ message: recordOf({ header: isRecord }) }),
  sendToBackend: recordOf({ url: isText }),
  saveVariable: isRecord,
  navigateTo: isNumber,
  openInBrowser: recordOf({
    url: isText,
    closeOn: optional(recordOf({ params: recordOf({ url: isText }) })),
  }),
  createStatusStep: isRecord,
  removeThingDetailView: isText,
  forceUnbind: isText,
  // Only the app's own pages send these.
  categorySelected: () => false,
  thingTypeSelected: () => false,
};

/** These are sent or compared as they are, or null has a meaning of its own. */
const untouched = ['message', 'onLeave', 'body', 'successOn', 'value', 'validation'];

/**
 * A copy in which null means absent, to any depth. An action that lacks what it needs tells the user that
 * something has gone wrong.
 */
function tidy(content: unknown): unknown {
  if (Array.isArray(content)) return content.filter((element) => element !== null).map(tidy);
  if (!isRecord(content)) return content;
  const { type, params } = content;
  const isKnown = typeof type === 'string' && Object.hasOwn(neededParams, type);
  if (isKnown && !neededParams[type as ThingWizardActionType]!(params)) return { type: 'popup' };
  const fields = Object.entries(content).map(([name, field]) =>
    untouched.includes(name) ? [name, field] : [name, field === null ? undefined : tidy(field)],
  );
  return Object.fromEntries(fields.filter(([, field]) => field !== undefined));
}

const readElements = Read.list((element) => element);
const readStep = Read.record<Fields>({
  animationURL: Read.text,
  proceeders: readElements,
  inputs: readElements,
});
const readSteps = Read.list(readStep);
const readPhases = Read.record<Fields>({
  preSteps: readSteps,
  waiter: readStep,
  postSteps: readSteps,
});
const areSteps = optional(
  (value) => Array.isArray(value) && value.every(recordOf({ pageId: isNumber })),
);
const isWizard = recordOf({ preSteps: areSteps, waiter: optional(isRecord), postSteps: areSteps });

export const readWizard: Read.Reader<WizardDefinition> = (value, path) => {
  const wizard = tidy(value);
  return isWizard(wizard) ? readPhases(wizard, path) : undefined;
};

const readThingType: Read.Reader<RepositoryThingType> = (value, path) => {
  const thingType = Read.record<RepositoryThingType>({
    uid: Read.text,
    name: Read.text,
    imageURL: Read.text,
    bindingWizard: readWizard,
    unbindingWizard: readWizard,
  })(value, path);
  if (thingType?.name === undefined) return undefined;
  // With all its wizards defective, nobody can do anything with it.
  return hasWizard(value as object) && !hasWizard(thingType) ? undefined : thingType;
};

function hasWizard({ bindingWizard, unbindingWizard }: Partial<RepositoryThingType>): boolean {
  return (bindingWizard ?? unbindingWizard) != null;
}

const readCategory: Read.Reader<RepositoryCategory> = (value, path) => {
  const category = Read.record<RepositoryCategory>({
    name: Read.text,
    iconURL: Read.text,
    thingTypes: Read.list(readThingType),
  })(value, path);
  return category?.thingTypes && { ...category, name: category.name ?? '' };
};

/** The categories of a downloaded document, with what is in order. */
export const readCategories = Read.list(readCategory);
