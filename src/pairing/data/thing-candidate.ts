import type { ThingCategory } from '@hb/things/data';

/** A device that the gateway has found and that is not part of the home yet. */
export interface ThingCandidate {
  readonly uid: string;
  readonly thingDefinitionUID?: string;
  /** The gateway adds it to the home by itself. */
  readonly autoApproved?: boolean;
  readonly category?: ThingCategory;
  readonly properties?: { readonly MODEL_ID?: string; readonly DEVICE_LABEL_ID?: string };
}
