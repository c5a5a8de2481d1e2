/** The settings of a thing or an item, and what it can be told to do once. */
export interface Configuration {
  readonly parameters?: ConfigurationParameter[];
  readonly commands?: ConfigurationCommand[];
}

export interface ConfigurationParameter {
  readonly uid: string;
  readonly configurationParameterTypeUID?: string;
  readonly name?: string;
  readonly type?: 'BOOLEAN' | 'DECIMAL' | 'ENUMERATION' | 'TEXT';
  readonly accessType?: 'READ' | 'WRITE' | 'READ_WRITE';
  readonly value: unknown;
  /** The value that is being set. */
  readonly targetValue: unknown;
  readonly defaultValue?: unknown;
  readonly constraints?: { readonly entries?: unknown[] };
}

export interface ConfigurationCommand {
  readonly uid: string;
  readonly configurationCommandTypeUID: string;
  readonly name?: string;
}

/** What all things of one type have in common. */
export interface ThingTypeInfo {
  readonly uid: string;
  readonly configurationParameterTypes?: ConfigurationParameterType[];
  readonly configurationCommandTypes?: ConfigurationCommandType[];
  readonly wizards?: ThingTypeWizard[];
  readonly itemValueDelegations?: ItemValueDelegation[];
}

/** Whether the items of a type can pass on their value to others, or receive one. */
export interface ItemValueDelegation {
  readonly itemTypeUID: string;
  readonly emitter: boolean;
  readonly receiver: boolean;
}

/** Something that users can go through with a thing, step by step. Titles are translation keys. */
export interface ThingTypeWizard {
  readonly title: string;
  readonly actionTitle: string;
  /** Facts about the thing that are shown beside the wizard. */
  readonly displayedProperties?: string[];
}

export interface ConfigurationCommandType extends ThingTypeWizard {
  readonly uid: string;
}

export interface ConfigurationParameterType {
  readonly uid: string;
  readonly visibility: boolean;
  readonly title: string;
  readonly valueTitle?: string;
  readonly actionTitle?: string;
  readonly values?: { readonly id: string; readonly name: string }[];
}
