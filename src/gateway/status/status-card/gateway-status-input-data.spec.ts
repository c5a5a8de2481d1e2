/*
 * Checks how a run of gateway reports turns into the content of the status card. A helper feeds
 * the reports one by one to createModalInputData and lays each result over the card so far, so the
 * tests see what stays as well as what changes. Its translate function returns the key and the
 * parameter values, which makes the texts predictable.
 */
import { FirmwareUpdateTaskStatus, type GatewayStatus } from '@hb/core/store';
import { createModalInputData, type GatewayStatusInputData } from './gateway-status-input-data';

const { SUCCESS, EXECUTING, PENDING } = FirmwareUpdateTaskStatus;
const tasks = (...statuses: FirmwareUpdateTaskStatus[]) => statuses.map((status) => ({ status }));

/** What the card shows after these reports, written as "VALUE DETAIL". */
function show(reports: readonly string[], firmwareUpdate?: object): GatewayStatusInputData {
  let card: GatewayStatusInputData = {};
  let previous: GatewayStatus['value'] | undefined;
  for (const report of reports) {
    const [value, detail] = report.split(' ') as [GatewayStatus['value'], GatewayStatus['detail']];
    // The key loses its common prefix and gains the values in the order they are passed: step 2 of
    // 4 while RUNNING reads "UPDATING.RUNNING.STATUS_MESSAGE 2 4".
    const news = createModalInputData({ value, detail }, firmwareUpdate, previous, (key, values) =>
      [key.replace('GATEWAY_STATUS_MODAL.', ''), ...Object.values(values ?? {})].join(' '),
    );
    // A field that the news lacks keeps its earlier value.
    card = { ...card, ...news };
    previous = value;
  }
  return card;
}

describe('createModalInputData', () => {
  it.each([
    {
      name: 'a step of the same work changes only the status line',
      reports: ['INITIALIZING CREATING_BACKUP', 'INITIALIZING APPLYING_INBOX'],
      expected: {
        illustration: 'backup-create',
        title: 'INITIALIZING.CREATING_BACKUP.TITLE',
        hasSpinner: true,
        statusMessage: 'INITIALIZING.APPLYING_INBOX.STATUS_MESSAGE',
      },
    },
    {
      name: 'other work begins with an empty card',
      reports: ['INITIALIZING CREATING_BACKUP', 'REGULAR PENDING'],
      expected: { illustration: '', title: '', description: '', hasSpinner: true },
    },
    {
      name: 'a status that nobody knows says just that',
      reports: ['UPDATING RUNNING', 'UPDATING UNKNOWN'],
      expected: {
        illustration: '',
        title: '',
        hasSpinner: false,
        progressPercentage: null,
        statusMessage: 'UNKNOWN_STATUS.STATUS_MESSAGE',
        buttonLabel: '',
      },
    },
  ])('$name', ({ reports, expected }) => {
    // Compares only the fields that a case lists.
    expect(show(reports)).toMatchObject(expected);
  });

  // In the first row the second of four tasks is executing and counts as the current step, so 2 of
  // 4 gives 50. In the second row two tasks are done and none is executing, which gives the same
  // numbers. In the third row nothing is left, so the step equals the total.
  it.each([
    ['EXECUTING_PRE_TASKS', [SUCCESS, EXECUTING], [PENDING, PENDING], 50, '2 4', false],
    ['RUNNING', [SUCCESS, SUCCESS], [PENDING, PENDING], 50, '2 4', true],
    ['EXECUTING_POST_TASKS', [SUCCESS], [SUCCESS], 100, '2 2', true],
  ])('counts the steps of an update while %s', (detail, pre, post, percentage, steps, isLocked) => {
    const update = { preUpdateTasks: tasks(...pre), postUpdateTasks: tasks(...post) };
    expect(show([`UPDATING ${detail}`], update)).toMatchObject({
      progressPercentage: percentage,
      statusMessage: `UPDATING.${detail}.STATUS_MESSAGE ${steps}`,
      buttonLabel: `UPDATING.${detail}.BUTTON_LABEL`,
      buttonDisabled: isLocked,
    });
  });

  it('names no steps and no button as long as the gateway has told none', () => {
    const { buttonLabel, progressPercentage, statusMessage } = show(['UPDATING RUNNING']);
    // Undefined shows that the fields are absent, not cleared: on an open card, the earlier button
    // and progress would stay.
    expect([buttonLabel, progressPercentage, statusMessage]).toEqual([undefined, undefined, '']);
  });
});
