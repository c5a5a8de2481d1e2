import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  inject,
  input,
  OnInit,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { filter, NEVER, type Observable } from 'rxjs';
import { StoreService } from '@hb/core/store';
import { findScenariosOfThing, getScenarioLook, selectScenarios } from '@hb/scenarios/data';
import { ThingService } from '@hb/things/data';
import { SectionListComponent } from './section-list.component';

/** The scenarios that use a thing or one of its items. */
@Component({
  selector: 'hb-thing-detail-scenario-list',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [SectionListComponent, TranslatePipe],
  host: { '[hidden]': 'affectedScenarios().length === 0' },
  template: `
    <hb-section-list
      [heading]="'THING-SCENARIO-LIST.USED-IN-SCENARIOS' | translate"
      [entries]="affectedScenarios()"
    />
  `,
})
export class ThingDetailScenarioListComponent implements OnInit {
  private readonly destroyRef = inject(DestroyRef);
  private readonly thingService = inject(ThingService);
  private readonly scenarios = inject(StoreService).signal((state) => selectScenarios(state).map);

  readonly thingUID = input.required<string>();
  /** Opens the list with each true. */
  readonly expandBehavior = input<Observable<boolean>>(NEVER);

  protected readonly affectedScenarios = computed(() => {
    const thing = this.thingService.thing(this.thingUID())();
    const scenarios = thing ? findScenariosOfThing(this.scenarios().values(), thing) : [];
    return scenarios.map((scenario) => ({
      uid: scenario.uid,
      label: scenario.label,
      iconId: getScenarioLook(scenario)?.iconId,
    }));
  });
  private readonly list = viewChild.required(SectionListComponent);

  ngOnInit(): void {
    this.expandBehavior()
      .pipe(filter(Boolean), takeUntilDestroyed(this.destroyRef))
      .subscribe(() => this.list().expand());
  }
}
