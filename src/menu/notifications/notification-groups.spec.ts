/*
 * Runs the grouping of messages on small records and compares the order of days, the icons and the
 * texts. The translator is a stub, and the tests of icons and texts look at the one row that a
 * single message yields.
 */
import type { NotificationRecord } from '@hb/menu/data';
import { groupNotifications } from './notification-groups';

/**
 * Keeps what follows the last dot: 'NOTIFICATION_OVERVIEW.TRIGGERED' becomes 'TRIGGERED', and a
 * text without a dot stays as it is.
 */
const translate = (text: string) => (text.includes('.') ? (text.split('.').at(-1) ?? '') : text);

function rowOf(notification: NotificationRecord) {
  return groupNotifications([notification], translate)[0].rows[0];
}

it('groups messages by day, and those without a time come last', () => {
  // The two times of 2 May stand apart and in rising order, so the result holds only if days and
  // rows are both sorted.
  const times = ['2024-05-02T08:00:00', undefined, '2024-05-03T08:00:00', '2024-05-02T09:00:00'];
  const notifications = times.map((deliveryTime) => ({
    body: { subject: deliveryTime ?? 'undated' },
    ...(deliveryTime && { recipientInfos: [{ deliveryTime }] }),
  }));
  const groups = groupNotifications(notifications, translate);
  expect(
    groups.map(({ rows, sortKey }) => [sortKey, ...rows.map(({ subject }) => subject)]),
  ).toEqual([
    ['20240503', '2024-05-03T08:00:00'],
    ['20240502', '2024-05-02T09:00:00', '2024-05-02T08:00:00'],
    ['', 'undated'],
  ]);
});

// The kind 'constructor' must find nothing, which a plain object as the table would get wrong
// through its inherited members. A path needs a slash to match, so 'lamp.svg' falls back to
// warning-1, and 'lamp.on.svg' loses just its last ending.
it.each<[NotificationRecord['additionalInfos'], string | undefined]>([
  [{ WARNING_TYPE: 'BATTERY_CRITICAL', iconId: 'scenario' }, 'red battery-20'],
  [{ WARNING_TYPE: 'constructor' }, undefined],
  [{ iconId: 'scenario', iconPath: '/icons/lamp.svg' }, 'disc scenario'],
  [{ iconPath: 'https://home.example/icons/lamp.on.svg' }, 'brand lamp.on'],
  [{ iconPath: 'lamp.svg' }, 'brand warning-1'],
  [undefined, 'brand warning-1'],
])('with %j the icon is %s', (additionalInfos, expected) => {
  const { icon } = rowOf({ additionalInfos });
  const color = icon?.defaultConfiguration ? icon.color : 'disc';
  expect(icon && `${color} ${icon.id}`).toBe(expected);
});

it.each<[NotificationRecord, string, string]>([
  [{}, 'DEFAULT_SUBJECT', ''],
  [{ body: { subject: 'Fenster', message: 'Es ist offen' } }, 'Fenster', 'Es ist offen'],
  [
    {
      body: { subject: 'Gute Nacht' },
      additionalInfos: { iconId: 'scenario' },
      recipientInfos: [{ deliveryTime: '2024-05-02T08:00:00' }],
    },
    '"Gute Nacht" TRIGGERED',
    '8:00 AM',
  ],
])('writes %j as "%s" and "%s"', (notification, subject, subText) => {
  expect(rowOf(notification)).toMatchObject({ subject, subText });
});
