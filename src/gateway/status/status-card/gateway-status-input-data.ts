/*
 * Turns a gateway status into the changes for the status card. Value and detail select a
 * configuration entry, whose flags decide which texts are translated; for an update, the progress
 * is counted from its tasks. Fields that come out undefined are removed at the end, so that laying
 * the result over the old content keeps them, while an empty text or null clears them. A status
 * without an entry clears the card down to one message.
 */
import {
  type FirmwareUpdate,
  FirmwareUpdateTaskStatus,
  type GatewayStatus,
  GatewayStatusDetail,
  type GatewayStatusValue,
} from '@hb/core/store';
import {
  defaultEntry,
  gatewayStatusModalConfig,
  type GatewayStatusModalConfigEntry,
} from './gateway-status-modal-config';

/** What the status card shows. Empty texts show nothing. */
export interface GatewayStatusInputData {
  readonly illustration?: string;
  readonly illustrationIsAnimated?: boolean;
  readonly title?: string;
  /** May hold markup. */
  readonly description?: string;
  readonly hasSpinner?: boolean;
  readonly statusMessage?: string;
  /** Null hides the bar. */
  readonly progressPercentage?: number | null;
  readonly buttonLabel?: string;
  readonly buttonDisabled?: boolean;
}

type Translate = (key: string, parameters?: Readonly<Record<string, unknown>>) => string;

/**
 * The type admits undefined so that a task without a status can be looked up. Such a task is not
 * found here and so counts as done.
 */
const unfinished: readonly (FirmwareUpdateTaskStatus | undefined)[] = [
  FirmwareUpdateTaskStatus.EXECUTING,
  FirmwareUpdateTaskStatus.PENDING,
];

/**
 * Gives undefined for a missing detail and for a pair that the table lacks. REGULAR with
 * OPERATIONAL is such a pair, so a caller has to sort it out before it asks for card data, or the
 * card would call it unknown.
 */
export function findConfigEntry({
  value,
  detail,
}: GatewayStatus): GatewayStatusModalConfigEntry | undefined {
  return detail && gatewayStatusModalConfig[value]?.[detail];
}

/**
 * The changes for the card. It keeps what they lack: while the gateway works on one thing, each
 * step brings only its own text.
 */
export function createModalInputData(
  status: GatewayStatus,
  firmwareUpdate: FirmwareUpdate | null | undefined,
  /** The status value that the card was filled for last. */
  previousValue: GatewayStatusValue | undefined,
  translate: Translate,
): GatewayStatusInputData {
  const entry = findConfigEntry(status);
  if (!entry) return createUnknownGatewayStatusInputData(translate);
  // From INITIALIZING to REGULAR the defaults first clear what the entry does not set. From one
  // INITIALIZING step to the next they are left out, so picture and title can stay. Without a
  // previous value, the status counts as new.
  const isNew = status.value !== previousValue;
  const data = configEntryToInputData(
    isNew ? { ...defaultEntry, ...entry } : entry,
    status,
    firmwareUpdate,
    translate,
  );
  return withoutAbsentFields(data);
}

/**
 * Clears the fields one by one, as the card may still show earlier work. Only buttonDisabled is
 * left out, for without a label there is no button.
 */
function createUnknownGatewayStatusInputData(translate: Translate): GatewayStatusInputData {
  return {
    illustration: '',
    illustrationIsAnimated: false,
    title: '',
    description: '',
    progressPercentage: null,
    hasSpinner: false,
    statusMessage: translate('GATEWAY_STATUS_MODAL.UNKNOWN_STATUS.STATUS_MESSAGE'),
    buttonLabel: '',
  };
}

function configEntryToInputData(
  entry: GatewayStatusModalConfigEntry,
  { value, detail }: GatewayStatus,
  firmwareUpdate: FirmwareUpdate | null | undefined,
  translate: Translate,
): GatewayStatusInputData {
  const say: Translate = (name, parameters) =>
    translate(`GATEWAY_STATUS_MODAL.${value}.${detail}.${name}`, parameters);
  // Three cases: undefined keeps the text on the card, false clears it, and true brings the
  // translated one.
  const sayIf = (isShown: boolean | undefined, name: string) =>
    isShown === undefined ? undefined : isShown ? say(name) : '';
  return {
    illustration: entry.illustration,
    illustrationIsAnimated: entry.illustrationIsAnimated,
    title: sayIf(entry.hasTitle, 'TITLE'),
    description: sayIf(entry.hasDescription, 'DESCRIPTION'),
    hasSpinner: entry.hasSpinner,
    ...(entry.hasFirmwareUpdateProgress
      ? calculateFirmwareUpdateProgress(firmwareUpdate, detail, say)
      : {
          statusMessage: sayIf(entry.hasStatusMessage, 'STATUS_MESSAGE'),
          progressPercentage: null,
          buttonLabel: '',
        }),
  };
}

function calculateFirmwareUpdateProgress(
  firmwareUpdate: FirmwareUpdate | null | undefined,
  detail: GatewayStatusDetail | undefined,
  say: Translate,
): GatewayStatusInputData {
  const { preUpdateTasks, updateTasks, postUpdateTasks } = firmwareUpdate ?? {};
  const tasks = [preUpdateTasks, updateTasks, postUpdateTasks].flatMap((list) => list ?? []);
  // Without tasks, there is no step to tell of.
  if (!tasks.length) return { statusMessage: '' };

  // Finds the first task still to be done. With SUCCESS, EXECUTING, PENDING, PENDING it is at
  // index 1, and as it is executing, the step is 2 of 4, or 50 percent. A pending task adds
  // nothing, so the step is then the number of tasks before it. An index of -1 means that all are
  // done.
  const next = tasks.findIndex((task) => unfinished.includes(task?.status));
  const isExecuting = tasks[next]?.status === FirmwareUpdateTaskStatus.EXECUTING;
  const currentStep = next < 0 ? tasks.length : next + Number(isExecuting);
  // Without tasks before the update, the button fields stay absent. With them the button is shown,
  // but can be pressed only during EXECUTING_PRE_TASKS.
  return {
    progressPercentage: (currentStep / tasks.length) * 100,
    statusMessage: say('STATUS_MESSAGE', { currentStep, maxStep: tasks.length }),
    ...(preUpdateTasks?.length && {
      buttonLabel: say('BUTTON_LABEL'),
      buttonDisabled: detail !== GatewayStatusDetail.EXECUTING_PRE_TASKS,
    }),
  };
}

/**
 * Removes undefined only. Null, false and empty texts must stay, because they clear something on
 * the card.
 */
function withoutAbsentFields<T extends object>(record: T): T {
  return Object.fromEntries(Object.entries(record).filter(([, value]) => value !== undefined)) as T;
}
