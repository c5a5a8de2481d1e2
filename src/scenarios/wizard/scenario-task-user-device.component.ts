import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { catchError, map, of } from 'rxjs';
import { SvgIconComponent } from '@hb/base-ui/components';
import { Logger, LogLevel } from '@hb/base-ui/util';
import {
  CheckboxComponent,
  ListViewComponent,
  ListViewContentItemComponent,
  ListViewGroupComponent,
} from '@hb/controls';
import {
  ErrorToastService,
  LoadStateComponent,
  StepButtonComponent,
  StepPageComponent,
} from '@hb/core/navigation';
import { getAssignmentOfTask, ScenarioTaskTextService, selectScenarios } from '@hb/scenarios/data';
import { CoinTextComponent } from '@hb/things';
import { isPhone, RecipientService } from '@hb/users/data';
import { ScenarioTaskExplanationComponent } from '../task-creation/scenario-task-explanation.component';
import { ScenarioTaskStepBaseComponent } from '../task-creation/scenario-task-step-base.component';

/** On this page of the wizard the user ticks the phones whose presence a task watches. */
@Component({
  selector: 'hb-scenario-task-user-device',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    CheckboxComponent,
    CoinTextComponent,
    ListViewComponent,
    ListViewContentItemComponent,
    ListViewGroupComponent,
    LoadStateComponent,
    ScenarioTaskExplanationComponent,
    StepButtonComponent,
    StepPageComponent,
    SvgIconComponent,
    TranslatePipe,
  ],
  templateUrl: './scenario-task-user-device.component.html',
  styleUrl: './choice-page.scss',
})
export class ScenarioTaskUserDeviceComponent extends ScenarioTaskStepBaseComponent {
  private readonly errorToastService = inject(ErrorToastService);
  private readonly taskTextService = inject(ScenarioTaskTextService);
  private readonly assignments = this.store.signal((state) => selectScenarios(state).assignments);

  private readonly taskType = computed(() => this.taskCreationState().taskType);
  protected override readonly navigationTitle = computed(() =>
    this.taskTextService.getScenarioTaskTypeText(this.taskType(), this.taskCategory()),
  );
  protected override readonly navigationSubTitle = 'SCENARIO_TASK_USER_DEVICE.SUBTITLE';

  /** Undefined while they are on their way, null when they cannot be had. */
  protected readonly userDevices = toSignal(
    inject(RecipientService)
      .loadAllRecipients()
      .pipe(
        map((recipients) => recipients.filter(isPhone)),
        catchError((error: unknown) => {
          const text = 'Could not load all recipients in scenario task user device:';
          Logger.log(LogLevel.ERROR, 'ScenarioTaskUserDeviceComponent', text, error);
          this.errorToastService.show('SCENARIO_TASK_USER_DEVICE.LOAD_ERROR');
          return of(null);
        }),
      ),
  );

  /** Until the first tap, those that the edited task watches. One may no longer exist. */
  private readonly tickedUUIDs = signal<readonly string[] | null>(null);
  protected readonly selectedUUIDs = computed(() => {
    const { previousValue } = this.taskCreationState().config;
    const assignment = previousValue && getAssignmentOfTask(previousValue, this.assignments());
    return this.tickedUUIDs() ?? assignment?.deviceUUIDs ?? [];
  });

  protected toggle(uuid: string): void {
    const selected = this.selectedUUIDs();
    this.tickedUUIDs.set(
      selected.includes(uuid) ? selected.filter((other) => other !== uuid) : [...selected, uuid],
    );
  }

  protected addUserDevices(): void {
    this.scenarioActions.setTaskCreationItems([...this.selectedUUIDs()]);
    this.onNextStep()(this.taskType());
  }
}
