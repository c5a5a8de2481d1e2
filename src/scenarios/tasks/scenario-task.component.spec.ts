/*
 * Follows one task through the switch from proposed to saved and back, using a real row in the
 * outlet. The row gets the proposed configuration at first, and an empty one once the task has
 * been deleted.
 */
import { TestBed } from '@angular/core/testing';
import { RegistryService } from '@hb/core/registry';
import { createTaskRecord, ScenarioTaskKind } from '@hb/scenarios/data';
import { provideFakeHome, useGermanTexts } from '@hb/testing';
import { ScenarioTaskRowComponent } from './scenario-task-row.component';
import { ScenarioTaskComponent } from './scenario-task.component';

it('shows what a template proposes until the user deletes the task', async () => {
  TestBed.configureTestingModule({ providers: [provideFakeHome()] });
  useGermanTexts();
  const name = 'ScenarioTaskTimeListItemComponent';
  // The outlet stays empty for a name the registry does not have, so this has to precede
  // rendering.
  TestBed.inject(RegistryService).registerComponent(name, ScenarioTaskRowComponent);
  const fixture = TestBed.createComponent(ScenarioTaskComponent);
  fixture.componentRef.setInput('taskType', ScenarioTaskKind.SCENARIO_TRIGGER);
  fixture.componentRef.setInput('task', createTaskRecord('TIME', { days: [1], at: '06:30' }));
  const texts: string[] = [];
  for (const isPrepared of [true, false, true]) {
    fixture.componentRef.setInput('isPrepared', isPrepared);
    // Needed in every round: the linked signal computes when read, and would miss a `false` that
    // was replaced before rendering.
    await fixture.whenStable();
    texts.push(fixture.nativeElement.textContent.trim());
  }
  expect(texts).toEqual([
    expect.stringContaining('06:30'),
    expect.stringContaining('06:30'),
    'Uhrzeit',
  ]);
});
