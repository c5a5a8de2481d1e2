import type { RepositoryCategory } from './wizard-document';

/** What happens in a wizard. Documents name the types by their value. */
export enum ThingWizardActionType {
  SEND_TO_GATEWAY = 'sendToGateway',
  SEND_TO_BACKEND = 'sendToBackend',
  POPUP = 'popup',
  SAVE_VARIABLE = 'saveVariable',
  NAVIGATE_TO = 'navigateTo',
  CLOSE = 'close',
  BACK = 'back',
  RETRY = 'retry',
  CATEGORY_SELECTED = 'categorySelected',
  THING_TYPE_SELECTED = 'thingTypeSelected',
  CANCEL = 'cancel',
  CREATE_STATUS_STEP = 'createStatusStep',
  REMOVE_THING_DETAIL_VIEW = 'removeThingDetailView',
  FORCE_UNBIND = 'forceUnbind',
  INPUT_VALUE_ACTION = 'inputValueAction',
  OPEN_IN_BROWSER = 'openInBrowser',
  LISTEN_TO_SOCKET = 'listenToSocket',
  LISTEN_TO_BACK_NAVIGATION = 'listenToBackNavigation',
  LISTEN_TO_PAGE_LOAD = 'listenToPageLoad',
  ADD_NEW_THING = 'addNewThing',
}

/** One variable for the whole answer, or the variable for each of its fields. */
export type SavedVariables = string | Readonly<Record<string, string>>;

/** What follows a request that has failed, by the reason that the answer names. */
export interface ErrorActions {
  readonly errorTypes?: Readonly<Record<string, ThingWizardAction>>;
  readonly default?: ThingWizardAction;
}

interface FollowUps {
  readonly saveVariables?: SavedVariables;
  readonly onSuccess?: ThingWizardAction;
  readonly onError?: ErrorActions;
  /** Stops what the request has begun when the user has left the page before the answer came. */
  readonly onLeave?: GatewayMessage;
}

interface GatewayMessage {
  readonly header: { readonly contentType: string };
  readonly body?: unknown;
}

/** Every text in a request may hold placeholders: `${NAME}` stands for the variable of that name. */
export interface GatewayRequest extends FollowUps {
  readonly message: GatewayMessage;
}

export interface BackendRequest extends FollowUps {
  readonly method: 'GET' | 'POST';
  readonly url: string;
  readonly body?: unknown;
  readonly headers?: Readonly<Record<string, string>>;
  readonly withAuthorization?: boolean;
  /** What the answer has to hold. */
  readonly successOn?: Readonly<Record<string, unknown>>;
}

/** A page that tells how something went. Texts are translation keys. */
export interface WizardStatus {
  readonly status: boolean;
  readonly title?: string;
  readonly description?: string;
  /** In place of the description while another thing still waits to be added. */
  readonly descriptionBeforeNext?: string;
  readonly iconId?: string;
  readonly proceederText?: string;
  readonly proceederAction?: `${ThingWizardActionType}`;
  readonly customButtons?: readonly {
    readonly label: string;
    readonly onClickFunction: () => void;
  }[];
}

export interface BrowserVisit {
  readonly url: string;
  readonly closeOn?: { readonly event: 'loadedURL'; readonly params: { readonly url: string } };
  readonly onClose?: ThingWizardAction;
}

interface Listener {
  readonly action?: ThingWizardAction;
}

interface ThingWizardActionParams {
  sendToGateway: GatewayRequest;
  sendToBackend: BackendRequest;
  popup: { readonly title?: string; readonly text?: string } | undefined;
  saveVariable: { readonly key: string; readonly value: unknown };
  /** The `pageId` of a step in the same phase. */
  navigateTo: number;
  close: { readonly suppressStatus?: boolean } | undefined;
  back: undefined;
  retry: { readonly autoProceed?: boolean } | undefined;
  categorySelected: RepositoryCategory & { readonly isInstallationWizard: boolean };
  thingTypeSelected: { readonly thingTypeUID: string; readonly isInstallationWizard: boolean };
  cancel: undefined;
  createStatusStep: WizardStatus;
  /** The uid of a thing. */
  removeThingDetailView: string;
  /** The uid of a thing. */
  forceUnbind: string;
  inputValueAction: { readonly inputId: string };
  openInBrowser: BrowserVisit;
  listenToSocket: Listener & { readonly 'content-type': string };
  listenToBackNavigation: Listener;
  listenToPageLoad: Listener;
  addNewThing: undefined;
}

type ActionOf<Type extends `${ThingWizardActionType}`> = {
  readonly type: Type;
} & (undefined extends ThingWizardActionParams[Type]
  ? { readonly params?: ThingWizardActionParams[Type] }
  : { readonly params: ThingWizardActionParams[Type] });

export type ThingWizardAction = {
  [Type in `${ThingWizardActionType}`]: ActionOf<Type>;
}[`${ThingWizardActionType}`];

/** Tells that nobody knows yet what has come of a request: silence is no refusal. */
export const noAnswer: ThingWizardAction = {
  type: 'popup',
  params: { title: 'THING_BINDING.NO_ANSWER.TITLE', text: 'THING_BINDING.NO_ANSWER.TEXT' },
};
