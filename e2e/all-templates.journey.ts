/*
 * Registers one test for the free scenario and one for each template. A test fills in the creation
 * dialog, compares the stored tasks with the slots of the template, then changes one task and
 * compares again. The template is script and expectation at once: the same slots drive the taps
 * and build the expected tasks. The second expectation comes from what was stored, so tasks that
 * the change does not concern are compared as well.
 */
import { freeScenario } from './support/free-scenario';
import { expect, test } from './support/journey';
import { ScenarioCreation } from './support/scenario-creation';
import { Scenarios } from './support/scenarios';
import { expectTasks, readTasks, type StoredTask } from './support/stored-scenario';
import { LABEL, type Template, templates } from './support/template-table';

const [phone, desktop] = [
  { width: 390, height: 844 },
  { width: 1280, height: 800 },
];

// The free scenario takes longest, so it comes first.
for (const [index, template] of [freeScenario, ...templates].entries()) {
  const { name, triggers, actions, change } = template;
  test(`${name} is stored as it was filled in, and changed`, async ({ app, home, page }) => {
    // Even positions run on the desktop and odd ones on the phone: the free scenario at index 0
    // gets 1280 by 800, the first template at index 1 gets 390 by 844.
    await page.setViewportSize(index % 2 ? phone : desktop);
    await app.startFirst();
    await app.tabs.getByText('Szenarien').click();
    const creation = new ScenarioCreation(page);
    await creation.begin(name);
    if (template === freeScenario) await fillFreely(creation, template);
    else await fillSteps(creation, template);
    await creation.dialog.getByRole('textbox', { name: 'Name' }).fill(LABEL);
    await creation.saveButton.click();
    await expect(creation.dialog).toHaveCount(0);
    const stored = await readTasks(home, LABEL);
    expect(stored).toEqual(expectTasks([...triggers, ...actions.flat()]));

    const scenarios = new Scenarios(page);
    await scenarios.open(LABEL);
    await scenarios.task(change.row).getByRole('button').last().click();
    await creation.enter(...change.moves);
    await creation.save();
    await scenarios.saveButton.click();
    await expect.poll(() => readTasks(home, LABEL)).toEqual(stored.map(apply(change)));
  });
}

async function fillSteps(creation: ScenarioCreation, { triggers, actions }: Template) {
  const conditions = triggers.flatMap((trigger) => trigger.conditions ?? []);
  // Empty steps have to go before the numbering, as the index decides where the dialog goes next.
  // Without conditions, the triggers at index 0 lead to step 2 and the first actions at index 1 to
  // step 3.
  const steps = [triggers, conditions, ...actions].filter((slots) => slots.length > 0);
  for (const [index, slots] of steps.entries()) {
    await creation.fillSlots(slots);
    await creation.goTo(index + 2);
  }
}

async function fillFreely(creation: ScenarioCreation, { triggers, actions }: Template) {
  // Each trigger is followed by its own conditions here, while fillSteps gathers the conditions of
  // all triggers in one step.
  const tasks = triggers.flatMap((trigger) => [trigger, ...(trigger.conditions ?? [])]);
  for (const { row, moves = [] } of [...tasks, ...actions.flat()]) {
    await creation.dialog.getByRole('button', { name: row }).click();
    await creation.enter(...moves);
    await creation.save();
  }
}

/**
 * Merges the configuration, so keys that the change does not name keep their stored values.
 * Conditions are tasks too, hence the call of itself on them.
 */
function apply(change: Template['change']) {
  return (task: StoredTask): StoredTask => ({
    ...task,
    ...(task.category === change.category && {
      configuration: { ...task.configuration, ...change.configuration },
    }),
    conditions: task.conditions?.map(apply(change)),
  });
}
