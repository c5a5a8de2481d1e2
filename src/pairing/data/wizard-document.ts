import type { ThingWizardAction } from './thing-wizard-action';

/** The things that can be added to the home, and the way through each one's wizards. */
export interface ThingRepository {
  readonly categories: readonly RepositoryCategory[];
}

/** Texts, here and below, are translation keys. */
export interface RepositoryCategory {
  readonly name: string;
  readonly iconURL?: string;
  readonly thingTypes: readonly RepositoryThingType[];
}

export interface RepositoryThingType {
  /** A thing's `thingDefinitionUID` without its last part. */
  readonly uid: string;
  readonly name: string;
  readonly imageURL?: string;
  readonly bindingWizard?: WizardDefinition;
  readonly unbindingWizard?: WizardDefinition;
  readonly installationWizard?: WizardDefinition;
}

export enum WizardType {
  BINDING = 'bindingWizard',
  UNBINDING = 'unbindingWizard',
  /** Leads to the support page of a device. */
  MANUAL = 'installationWizard',
  /** Steps that the type of a thing brings along. */
  CUSTOM = 'CUSTOM_STEPS',
}

export enum WizardPhase {
  PRESTEPS = 'preSteps',
  /** The gateway is searching for the device, or removing it. */
  WAITER = 'waiter',
  POSTSTEPS = 'postSteps',
}

export interface WizardDefinition {
  readonly preSteps?: readonly WizardStep[];
  readonly waiter?: WaiterStep;
  readonly postSteps?: readonly WizardStep[];
}

/** Something that users can go through with a thing, as its type describes it. */
export interface CustomWizard {
  readonly title: string;
  readonly steps: readonly WizardStep[];
  /** Without it, the wizard just closes at the end. */
  readonly successDescription?: string;
}

export interface WizardStep {
  /** Actions name a page of the same phase by it. A phase begins with the smallest. */
  readonly pageId: number;
  readonly title?: string;
  /** May hold markup. */
  readonly description?: string;
  readonly animationURL?: string;
  readonly visualizationId?: string;
  readonly animationLoop?: boolean;
  readonly parameters?: {
    readonly hideNavigation?: boolean;
    readonly hideCancel?: boolean;
    readonly hideProgress?: boolean;
    readonly warning?: boolean;
  };
  readonly proceeders?: readonly WizardProceeder[];
  readonly inputs?: readonly WizardStepInput[];
}

export interface WaiterStep extends WizardStep {
  /** The gateway takes the device that it finds. Otherwise the user picks one. */
  readonly autoApprove?: boolean;
  /** The user may remove a device that does not answer. */
  readonly forceUnbind?: boolean;
}

/** A button, or something that the page listens to. Pages ignore any other kind. */
export type WizardProceeder =
  | {
      readonly type: 'INTERACTION';
      readonly text: string;
      readonly parameters?: { readonly unimportant?: boolean };
      readonly action?: ThingWizardAction;
    }
  | {
      readonly type: 'EVENT';
      readonly action?: Extract<ThingWizardAction, { type: `listenTo${string}` }>;
    };

export type WizardStepInput =
  | { readonly type: 'TEXT'; readonly inputId: string; readonly params?: TextInputParams }
  | { readonly type: 'ENUM_LIST'; readonly inputId: string; readonly params: EnumListParams }
  | {
      readonly type: 'WIFI_LIST';
      readonly inputId: string;
      readonly params?: { readonly onItemChosenAction?: ThingWizardAction };
    }
  | {
      readonly type: 'ITEM_VALUE_DELEGATOR_RECEIVER_LIST';
      readonly inputId?: string;
      readonly params?: { readonly itemCategory?: string };
    };

export interface TextInputParams {
  readonly type?: 'text' | 'password' | 'number' | 'email' | 'tel';
  /** Asks for the same text twice. */
  readonly confirm?: boolean;
  /** A regular expression that some part of the text has to match. */
  readonly validation?: string | null;
  /** 0 allows an empty text. */
  readonly minLength?: number | null;
  readonly maxLength?: number | null;
  readonly title?: string;
  readonly placeholder?: string;
  readonly confirmationTitle?: string;
  readonly confirmationPlaceholder?: string;
  readonly validationRegexErrorMessage?: string;
  readonly validationLengthErrorMessage?: string;
  readonly confirmationNotMatchingMessage?: string;
}

export interface EnumListParams {
  readonly entries: readonly EnumListEntry[];
  /** A tap goes on at once with the entry's own action. */
  readonly continueOnSelect?: boolean;
}

export interface EnumListEntry {
  readonly id: string;
  readonly label: string;
  readonly iconId?: string;
  readonly action?: ThingWizardAction;
}
