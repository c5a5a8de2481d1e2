/** What the status card shows. A missing field leaves what the open card shows. */
export interface GatewayStatusModalConfigEntry {
  /** The id of an illustration; an empty text shows none. */
  readonly illustration?: string;
  readonly illustrationIsAnimated?: boolean;
  readonly hasTitle?: boolean;
  readonly hasDescription?: boolean;
  readonly hasSpinner?: boolean;
  /** The progress of an update, and the button that cancels it. */
  readonly hasFirmwareUpdateProgress?: boolean;
  readonly hasStatusMessage?: boolean;
}

const withTexts = { hasTitle: true, hasDescription: true };
const waiting = { hasSpinner: true, hasFirmwareUpdateProgress: false, hasStatusMessage: true };
const updating = {
  ...withTexts,
  illustration: 'firmware_update_updating',
  illustrationIsAnimated: true,
};
const progressing = {
  ...updating,
  hasSpinner: false,
  hasFirmwareUpdateProgress: true,
  hasStatusMessage: true,
};

function working(illustration: string): GatewayStatusModalConfigEntry {
  return { ...withTexts, ...waiting, illustration, illustrationIsAnimated: false };
}

/** By the value and detail of the gateway's status. REGULAR with OPERATIONAL needs no card. */
export const gatewayStatusModalConfig: Readonly<
  Record<string, Readonly<Record<string, GatewayStatusModalConfigEntry>>>
> = {
  INITIALIZING: {
    PENDING: { ...waiting, illustration: '', hasTitle: false, hasDescription: false },
    CREATING_BACKUP: working('backup-create'),
    INSTALLING_ECL: working('package-install'),
    STARTING_ECL: working('package-start'),
    RESTORING_BACKUP: working('backup-restore'),
    APPLYING_INBOX: waiting,
  },
  REGULAR: {
    UNKNOWN: {
      ...withTexts,
      illustration: 'gateway-socket',
      illustrationIsAnimated: true,
      hasSpinner: false,
      hasFirmwareUpdateProgress: false,
      hasStatusMessage: false,
    },
    PENDING: waiting,
  },
  UPDATING: {
    PENDING: { ...updating, ...waiting },
    EXECUTING_PRE_TASKS: progressing,
    RUNNING: progressing,
    EXECUTING_POST_TASKS: progressing,
  },
};

/** Fills the missing fields when the card begins to show another status value. */
export const defaultEntry: GatewayStatusModalConfigEntry = {
  illustration: '',
  illustrationIsAnimated: false,
  hasTitle: false,
  hasDescription: false,
  hasSpinner: true,
  hasFirmwareUpdateProgress: false,
  hasStatusMessage: false,
};
