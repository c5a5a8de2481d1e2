import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  output,
  viewChild,
} from '@angular/core';
import { isEqual } from '@hb/base-ui/util';
import { CardListComponent } from '@hb/core/navigation';
import { RemoteNamespace } from '@hb/core/store';
import {
  OpenScenarioService,
  ScenarioSavingService,
  ScenarioService,
  ScenarioStatus,
} from '@hb/scenarios/data';
import { ScenarioNavigationService } from '../scenario-navigation.service';
import { ScenarioQuestionService } from '../scenario-question.service';
import { ScenarioCardComponent } from './scenario-card.component';
import { orderScenarios } from './scenario-order';

/** The scenarios of the home as cards. */
@Component({
  selector: 'hb-scenario-list',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CardListComponent, ScenarioCardComponent],
  template: `
    <hb-card-list
      [uids]="uids()"
      [namespace]="order"
      [hasPage]="hasPage"
      [opensItself]="isValid"
      [firstUid]="openUID()"
      (onSelect)="onSelect.emit($event)"
    >
      <ng-template let-uid let-isSelected="isSelected" let-isSorting="isSorting">
        <hb-scenario-card
          [scenarioUID]="uid"
          [isSelected]="isSelected"
          [isSorting]="isSorting"
          (onClick)="onTap.emit(uid)"
          (onDelete)="removeScenario(uid)"
        />
      </ng-template>
    </hb-card-list>
  `,
  styles: `
    :host {
      display: block;

      --card-columns: 1fr;
      --card-height: 80px;
    }
  `,
})
export class ScenarioListComponent {
  private readonly openScenario = inject(OpenScenarioService).scenario;
  private readonly scenarioNavigationService = inject(ScenarioNavigationService);
  private readonly scenarioQuestionService = inject(ScenarioQuestionService);
  private readonly scenarioSavingService = inject(ScenarioSavingService);
  private readonly scenarioService = inject(ScenarioService);

  private readonly list = viewChild.required(CardListComponent);

  /** The user has tapped a scenario. The dashboard may answer with `select(uid)`. */
  readonly onTap = output<string>();
  /** The uid of the scenario whose page is to open. */
  readonly onSelect = output<string>();

  /** The open scenario, with which a new list begins. */
  protected readonly openUID = computed(() => this.openScenario()?.uid ?? '');
  protected readonly order = RemoteNamespace.SCENARIO_ORDER;
  private readonly scenarios = computed(() =>
    this.scenarioService
      .scenarioUIDs()
      .map((uid) => this.scenarioService.scenario(uid)())
      .filter((scenario) => scenario !== undefined),
  );
  protected readonly uids = computed(
    () => orderScenarios(this.scenarios()).map(({ uid }) => uid!),
    { equal: isEqual },
  );

  /** Whether a scenario has a page. One that the gateway is still preparing has none. */
  protected readonly hasPage = (uid: string): boolean => {
    const scenario = this.scenarioService.scenario(uid)();
    return scenario !== undefined && this.scenarioNavigationService.canOpen(scenario);
  };

  protected readonly isValid = (uid: string): boolean =>
    this.scenarioService.scenario(uid)()?.status === ScenarioStatus.VALID;

  select(uid: string): void {
    this.list().select(uid);
  }

  /** Shows the card of a scenario that is about to come and is none of the known ones. */
  showNew(known: readonly string[]): void {
    this.list().showNew(known);
  }

  /** Asks first. Whatever the answer, the sorting ends. */
  protected async removeScenario(uid: string): Promise<void> {
    const scenario = this.scenarioService.scenario(uid)();
    const mayDelete = await this.scenarioQuestionService.mayDelete();
    this.list().stopSorting();
    if (scenario && mayDelete) void this.scenarioSavingService.removeScenario(scenario);
  }
}
