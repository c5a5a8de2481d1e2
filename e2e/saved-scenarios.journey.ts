/*
 * Changes the stored scenarios one after another through a function of the page, undoes each
 * change, and compares the home with copies taken before.
 */
import { expect, test } from './support/journey';

test('a scenario that is changed and changed back is as it was', async ({ app, home }) => {
  const scenarios = await home.getScenarios();
  const assignments = await home.getAssignments();
  await app.startFirst();
  const save = (uid: string, change: object) =>
    app.page.evaluate(`saveScenario('${uid}', ${JSON.stringify(change)})`);
  for (const { uid, active, label } of scenarios) {
    expect(await save(uid, { label: `${label}!`, active: !active })).toBe('done');
    expect(await save(uid, { label, active })).toBe('done');
  }
  // Counts one update for each save, so five scenarios would make ten.
  expect(await home.countRequests('scenario-update-request')).toBe(2 * scenarios.length);
  expect(await home.getScenarios()).toEqual(scenarios);
  expect(await home.getAssignments()).toEqual(assignments);
});
