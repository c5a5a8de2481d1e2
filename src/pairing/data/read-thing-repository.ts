import { Read } from '@hb/base-ui/util';
import { ThingWizardActionType } from './thing-wizard-action';
import type { RepositoryCategory, RepositoryThingType } from './wizard-document';

/*
 * A type of thing with any defect is left out as a whole: with a page or button missing, its wizard would
 * lead the user nowhere, or begin to search too early.
 */

type Check = (value: unknown) => boolean;

const isText: Check = (value) => typeof value === 'string';
const isRecord: Check = (value) =>
  typeof value === 'object' && value !== null && !Array.isArray(value);
const optional =
  (check: Check): Check =>
  (value) =>
    value == null || check(value);
const listOf =
  (check: Check): Check =>
  (value) =>
    Array.isArray(value) && value.every(check);
const mapOf =
  (check: Check): Check =>
  (value) =>
    isRecord(value) && Object.values(value as object).every(check);
const recordOf =
  (fields: Readonly<Record<string, Check>>): Check =>
  (value) =>
    isRecord(value) &&
    Object.entries(fields).every(([name, check]) =>
      check((value as Record<string, unknown>)[name]),
    );

const isAction: Check = (value) => {
  if (!isRecord(value)) return false;
  const { type, params } = value as { type?: unknown; params?: unknown };
  return actionParams[type as ThingWizardActionType]?.(params) ?? false;
};
const isFollowUp = optional(isAction);
const isMessage = recordOf({ header: isRecord });
const followUps = {
  onSuccess: isFollowUp,
  onError: optional(recordOf({ default: isFollowUp, errorTypes: optional(mapOf(isAction)) })),
  onLeave: optional(isMessage),
};
const isListener = optional(recordOf({ action: isFollowUp }));
const anything: Check = () => true;

const actionParams: Readonly<Record<ThingWizardActionType, Check>> = {
  sendToGateway: recordOf({ message: isMessage, ...followUps }),
  sendToBackend: recordOf({ url: isText, ...followUps }),
  popup: optional(recordOf({ title: optional(isText), text: optional(isText) })),
  saveVariable: isRecord,
  navigateTo: (value) => typeof value === 'number',
  openInBrowser: recordOf({
    url: isText,
    closeOn: optional(recordOf({ params: recordOf({ url: isText }) })),
    onClose: isFollowUp,
  }),
  createStatusStep: isRecord,
  inputValueAction: isRecord,
  listenToSocket: isListener,
  listenToBackNavigation: isListener,
  listenToPageLoad: isListener,
  close: anything,
  back: anything,
  retry: anything,
  cancel: anything,
  addNewThing: anything,
  removeThingDetailView: isText,
  forceUnbind: isText,
  categorySelected: () => false,
  thingTypeSelected: () => false,
};

const stepFields = {
  title: optional(isText),
  description: optional(isText),
  animationURL: optional(isText),
  parameters: optional(isRecord),
  proceeders: optional(listOf(recordOf({ action: isAction }))),
  inputs: optional(listOf(recordOf({ type: isText, params: optional(isRecord) }))),
};
const isSteps = optional(
  listOf(recordOf({ ...stepFields, pageId: (id) => typeof id === 'number' })),
);
const isWizard = optional(
  recordOf({ preSteps: isSteps, waiter: optional(recordOf(stepFields)), postSteps: isSteps }),
);
const isThingType = recordOf({
  uid: isText,
  name: isText,
  imageURL: optional(isText),
  bindingWizard: isWizard,
  unbindingWizard: isWizard,
});

const readThingType: Read.Reader<RepositoryThingType> = (value) =>
  isThingType(value) ? (value as RepositoryThingType) : undefined;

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
