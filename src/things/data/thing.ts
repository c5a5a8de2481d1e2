/** A device of the home. Its uid has two or three segments, separated by ":". */
export interface Thing {
  uid: string;
  label?: string;
  status?: ThingStatus;
  /** By their uids: the thing's uid, ":" and one more segment. */
  items: Record<string, Item>;
  configuration?: Configuration;
}

export interface ThingStatus {
  value: string;
  detailInfo: string;
}

/** One data point of a thing, such as a switch or a measured value. */
export interface Item {
  uid: string;
  state: ItemState;
  configuration?: Configuration;
}

export interface ItemState {
  value: unknown;
  /** Null while no change is under way. */
  targetValue: unknown;
  lastUpdatedValueDate?: string;
}

export interface Configuration {
  parameters?: ConfigurationParameter[];
}

export interface ConfigurationParameter {
  uid: string;
  value: unknown;
  targetValue: unknown;
}

/** Passes the value of one item on to others. */
export interface ItemValueDelegator {
  uid: string;
  emitter: string;
  recipients: string[];
}

export interface ThingTypeInfo {
  uid: string;
}
