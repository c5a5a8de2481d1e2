import type { Thing, ThingStatusDetailInfo, ThingStatusValue } from './thing';

/** What a user is told of a thing's state. */
export enum ThingUIStatus {
  NORMAL = 'NORMAL',
  VALUE_PENDING = 'VALUE_PENDING',
  BUSY = 'BUSY',
  FIRMWARE_UPDATING = 'FIRMWARE_UPDATING',
  NOT_AVAILABLE = 'NOT_AVAILABLE',
  OFFLINE = 'OFFLINE',
  COMMUNICATION_ERROR = 'COMMUNICATION_ERROR',
  CONFIGURATION_ERROR = 'CONFIGURATION_ERROR',
}

/** A dialog that tells why a thing cannot be used now. All fields are translation keys. */
export interface ThingInfoModal {
  readonly title: string;
  readonly message: string;
  readonly button: string;
}

const { BUSY, COMMUNICATION_ERROR, CONFIGURATION_ERROR, FIRMWARE_UPDATING } = ThingUIStatus;
const { NORMAL, NOT_AVAILABLE, OFFLINE, VALUE_PENDING } = ThingUIStatus;

/** By the value and the detail of the gateway's status. Any other one means NOT_AVAILABLE. */
const thingUIStatusByStatus: Readonly<
  Partial<Record<ThingStatusValue, Partial<Record<ThingStatusDetailInfo, ThingUIStatus>>>>
> = {
  ONLINE: { NONE: NORMAL, CONFIGURATION_PENDING: NORMAL, VALUE_PENDING },
  UNKNOWN: { NONE: NORMAL, CONFIGURATION_PENDING: NORMAL, VALUE_PENDING },
  OFFLINE: {
    NONE: OFFLINE,
    COMMUNICATION_ERROR,
    CONFIGURATION_ERROR,
    FIRMWARE_UPDATING,
    DUTY_CYCLE: BUSY,
    BUSY,
  },
};

/** The dialogs that tell why a thing takes no commands now. */
const infoModals: Readonly<Partial<Record<ThingUIStatus, ThingInfoModal>>> = {
  BUSY: {
    title: 'THING_BUSY_MODAL_TITLE',
    message: 'THING_BUSY_MODAL_MESSAGE',
    button: 'THING_BUSY_MODAL_CLOSE',
  },
  FIRMWARE_UPDATING: {
    title: 'THING_COIN_FIRMWAREUPDATE.MODAL_TITLE',
    message: 'THING_COIN_FIRMWAREUPDATE.MODAL_MESSAGE',
    button: 'THING_COIN_FIRMWAREUPDATE.MODAL_BUTTON_CLOSE',
  },
};

export function getThingUIStatus({ status }: Pick<Thing, 'status'>): ThingUIStatus {
  return (status && thingUIStatusByStatus[status.value]?.[status.detailInfo]) ?? NOT_AVAILABLE;
}

/** A thing that cannot be reached may still get commands: it may have come back. */
export function areCommandsAllowed(status: ThingUIStatus): boolean {
  return ![BUSY, FIRMWARE_UPDATING, NOT_AVAILABLE].includes(status);
}

export function isPendingStatus(status: ThingUIStatus): boolean {
  return [VALUE_PENDING, FIRMWARE_UPDATING, BUSY].includes(status);
}

export function getInfoModal(status: ThingUIStatus): ThingInfoModal | undefined {
  return infoModals[status];
}
