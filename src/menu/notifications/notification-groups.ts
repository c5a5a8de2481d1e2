import { DateUtils } from '@hb/base-ui/util';
import type { NotificationRecord } from '@hb/menu/data';

export interface NotificationIcon {
  readonly id: string;
  /** A tone for the icons that come with the app. For all others, the colour of a disc. */
  readonly color: string;
  readonly defaultConfiguration: boolean;
}

/** A message as the list shows it. */
export interface NotificationRow {
  readonly notification: NotificationRecord;
  readonly icon: NotificationIcon | undefined;
  readonly subject: string;
  readonly subText: string;
}

/** The messages of one day. */
export interface NotificationGroup {
  readonly sortKey: string;
  readonly groupDate: string;
  readonly rows: readonly NotificationRow[];
}

const defaultIcon = { id: 'warning-1', color: 'brand', defaultConfiguration: true };
/** The icons of warnings, by the kind of warning. */
const notificationIcons = new Map<string, NotificationIcon>([
  ['BATTERY_WARNING', { id: 'battery-50', color: 'yellow', defaultConfiguration: true }],
  ['BATTERY_CRITICAL', { id: 'battery-20', color: 'red', defaultConfiguration: true }],
  ['DEFAULT', defaultIcon],
]);
/** Finds the name of the icon's file, without its ending. */
const ICON_PATH = /^.*\/(.+)\..+$/;

/** The newest day first, and the newest of each day; those that have no time come last. */
export function groupNotifications(
  notifications: readonly NotificationRecord[],
  translate: (text: string) => string,
): NotificationGroup[] {
  const days = new Map<string, NotificationRecord[]>();
  const newestFirst = [...notifications].sort((a, b) => compare(timeOf(b), timeOf(a)));
  for (const notification of newestFirst) {
    const day = DateUtils.convertIsoToSortableDateString(timeOf(notification));
    days.set(day, [...(days.get(day) ?? []), notification]);
  }
  return [...days]
    .sort(([a], [b]) => compare(b, a))
    .map(([sortKey, ofDay]) => ({
      sortKey,
      groupDate: DateUtils.convertIsoToLocalizedDate(timeOf(ofDay[0])),
      rows: ofDay.map((notification) => createRow(notification, translate)),
    }));
}

function createRow(
  notification: NotificationRecord,
  translate: (text: string) => string,
): NotificationRow {
  const { additionalInfos: infos, body } = notification;
  const subject = translate(body?.subject || 'NOTIFICATION_OVERVIEW.DEFAULT_SUBJECT');
  const time = DateUtils.convertIsoToLocalizedTime(timeOf(notification));
  return {
    notification,
    icon: findIcon(infos),
    // What has an icon of its own is a scenario, whose name is the subject.
    subject: infos?.iconId
      ? `"${subject}" ${translate('NOTIFICATION_OVERVIEW.TRIGGERED')}`
      : subject,
    subText: [time, translate(body?.message ?? '')].filter(Boolean).join(', '),
  };
}

function findIcon(infos: NotificationRecord['additionalInfos']): NotificationIcon | undefined {
  if (infos?.WARNING_TYPE) return notificationIcons.get(infos.WARNING_TYPE);
  if (infos?.iconId) {
    return { id: infos.iconId, color: infos.color ?? '', defaultConfiguration: false };
  }
  if (infos?.iconPath) {
    return { ...defaultIcon, id: ICON_PATH.exec(infos.iconPath)?.[1] ?? defaultIcon.id };
  }
  return defaultIcon;
}

function timeOf({ recipientInfos }: NotificationRecord): string {
  return recipientInfos?.[0]?.deliveryTime ?? '';
}

function compare(a: string, b: string): number {
  return a < b ? -1 : Number(a > b);
}
