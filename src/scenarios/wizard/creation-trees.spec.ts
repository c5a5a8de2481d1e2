/*
 * Checks which page the wizard opens first and which types it offers there, without rendering a
 * component. Each row of the table completes a bare condition config with its own fields, and
 * findFirstStep must return the expected selection and page. The last test hands the step it finds
 * to getAllowedTypes and findChoices, in the order in which the wizard's container calls them.
 */
import { createTaskRecord, type TaskCreationConfig } from '@hb/scenarios/data';
import { findChoices, findFirstStep, getAllowedTypes } from './creation-trees';

const kind = 'SCENARIO_CONDITION';

describe('the pages of the wizard', () => {
  it.each<[string, Partial<TaskCreationConfig>, string, string | undefined]>([
    ['several types', { allowedTaskTypes: ['SWITCH', 'TIME_SPAN'] }, kind, 'ScenarioTaskSelect'],
    ['one type', { allowedTaskTypes: ['SWITCH'] }, 'SWITCH', 'ScenarioTaskThing'],
    [
      'a task that is changed to another type',
      { allowedTaskTypes: ['SWITCH'], previousValue: createTaskRecord('CONTACT', {}) },
      kind,
      'ScenarioTaskSelect',
    ],
    [
      'a task whose type the step does not offer',
      { previousValue: createTaskRecord('TIME_SPAN', {}) },
      'TIME_SPAN',
      'ScenarioConditionTimeSpanControl',
    ],
    ['a certain type', { entryPoint: 'CONTACT' }, 'CONTACT', 'ScenarioTaskThing'],
    [
      'a certain type of one device',
      { entryPoint: 'CONTACT', singleSelect: true },
      'CONTACT',
      'ScenarioTaskSingleThing',
    ],
    [
      'the text of a message',
      { taskCategory: 'SCENARIO_ACTION', entryPoint: 'SCENARIO_MESSAGE' },
      'SCENARIO_MESSAGE',
      'ScenarioActionMessage',
    ],
  ])('begin for %s', (_, config, selection, page) => {
    // A row overrides these defaults, so one without allowedTaskTypes has an empty list. With
    // TIME_SPAN as the previous value, that leaves a single type, and the choice is skipped.
    const whole = { taskCategory: kind, entryPoint: kind, allowedTaskTypes: [], ...config };
    expect(findFirstStep(whole)).toMatchObject({ selection, component: `${page}Component` });
  });

  it('offer only types that can be set, and always that of the edited task', () => {
    const config = {
      taskCategory: kind,
      entryPoint: kind,
      allowedTaskTypes: ['SWITCH', 'BATTERY'],
      previousValue: createTaskRecord('SHUTTER', {}),
    };
    const step = findFirstStep(config)!;
    // The order is that of the condition pages, not of the config. BATTERY has no page there and
    // drops out; SHUTTER comes in through the previous value.
    expect(findChoices(step, getAllowedTypes(config, step))).toEqual(['SWITCH', 'SHUTTER']);
  });
});
