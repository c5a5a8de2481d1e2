import { expect, test } from './support/journey';

test('a scenario that is switched off and on again is as it was', async ({ app, home }) => {
  const scenarios = await home.getScenarios();
  const assignments = await home.getAssignments();
  await app.startFirst();
  const save = (uid: string, active: boolean) =>
    app.page.evaluate(`saveScenario('${uid}', { active: ${active} })`);
  for (const { uid, active } of scenarios) {
    expect(await save(uid, !active)).toBe(true);
    expect(await save(uid, active)).toBe(true);
  }
  expect(await home.countRequests('scenario-update-request')).toBe(2 * scenarios.length);
  expect(await home.getScenarios()).toEqual(scenarios);
  expect(await home.getAssignments()).toEqual(assignments);
});
