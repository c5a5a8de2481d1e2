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
import { SvgIconComponent } from '@hb/base-ui/components';
import { ListViewComponent, ListViewContentItemComponent } from '@hb/controls';
import { StoreService } from '@hb/core/store';
import { findScenariosOfThing, getScenarioLook, selectScenarios } from '@hb/scenarios/data';
import { ThingService } from '@hb/things/data';
import { DetailSectionComponent } from './detail-section.component';

/** The scenarios that use a thing or one of its items. Without any it hides. */
@Component({
  selector: 'hb-thing-detail-scenario-list',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    DetailSectionComponent,
    ListViewComponent,
    ListViewContentItemComponent,
    SvgIconComponent,
    TranslatePipe,
  ],
  host: { '[hidden]': 'affectedScenarios().length === 0' },
  template: `
    <hb-detail-section
      [heading]="'THING-SCENARIO-LIST.USED-IN-SCENARIOS' | translate"
      [isExpandable]="affectedScenarios().length > 3"
    >
      <hbc-list-view>
        @for (scenario of affectedScenarios(); track scenario.uid) {
          <hbc-list-view-content-item [itemText]="scenario.label" [showSeparator]="!$last">
            <hbb-svg-icon class="front-content" [id]="scenario.iconId" [size]="32" />
          </hbc-list-view-content-item>
        }
      </hbc-list-view>
    </hb-detail-section>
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
      iconId: getScenarioLook(scenario)?.iconId ?? null,
    }));
  });
  private readonly section = viewChild.required(DetailSectionComponent);

  ngOnInit(): void {
    this.expandBehavior()
      .pipe(filter(Boolean), takeUntilDestroyed(this.destroyRef))
      .subscribe(() => this.section().expand());
  }
}
