/*
 * Checks that preparing a scenario for saving puts its trimmed name on messages as their subject,
 * and its look on those that already have an icon.
 */
import { prepareScenarioForSaving } from './scenario-rules';

it('gives messages the name and the look that their scenario has now', () => {
  const look = { iconId: 'custom_tv', color: 'room-red' };
  const createMessage = (properties?: object) => ({
    category: 'PUSH_MESSAGE',
    configuration: { message: 'APP', subject: 'Alt' },
    properties,
  });
  const { actions } = prepareScenarioForSaving({
    label: 'Neu ',
    scenarioTemplate: 'CUSTOM',
    properties: look,
    // Other apps may give theirs no look.
    actions: [createMessage({ iconId: 'scenario-custom', webUid: 'a' }), createMessage()],
  });
  expect(actions!.map(({ configuration }) => configuration!['subject'])).toEqual(['Neu', 'Neu']);
  // The webUid survives, and undefined properties become an empty object.
  expect(actions!.map(({ properties }) => properties)).toEqual([{ ...look, webUid: 'a' }, {}]);
});
