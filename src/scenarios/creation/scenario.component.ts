/*
 * Lets the user swipe through the scenario templates and starts a scenario from the chosen one.
 * The slide view reports where it came to rest, and selectedIndex passes this on: it marks the
 * current card and, through a timed stream, decides which cards draw their pictures. A tap on a
 * card's button loads the code of the template's first step, creates the scenario in the store and
 * pushes the step's page. The dialog around the page, if there is one, is handed on to that page.
 */
import {
  ChangeDetectionStrategy,
  Component,
  inject,
  input,
  signal,
  type Type,
} from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { translate } from '@ngx-translate/core';
import { concat, map, of, switchMap, timer } from 'rxjs';
import { OrientationService } from '@hb/base-ui/components';
import type { BaseView } from '@hb/base-ui/navigation';
import {
  type OutletModalComponent,
  SlideViewComponent,
  SlideViewItemComponent,
} from '@hb/controls';
import { StatusNavigationComponent } from '@hb/core/navigation';
import { RegistryService } from '@hb/core/registry';
import { ScenarioActions, type ScenarioTemplate, scenarioTemplates } from '@hb/scenarios/data';
import { ScenarioTemplateCardComponent } from './scenario-template-card.component';

/** In ms: the neighbours of the card in view get their pictures one after the other. */
const PICTURE_PAUSE = 250;

/** The first page for a new scenario: the user chooses from what a home can do. */
@Component({
  selector: 'hb-scenario',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ScenarioTemplateCardComponent, SlideViewComponent, SlideViewItemComponent],
  template: `
    <hbc-slide-view
      transitionDuration="0.1s"
      [loops]="true"
      [slideHeight]="slideBox.slideHeight"
      [slideWidth]="slideBox.slideWidth"
      [areaWidth]="slideBox.areaWidth"
      (onSlideEnd)="selectedIndex.set($event)"
    >
      @for (template of scenarioTemplates; track template.id) {
        <hbc-slide-view-item>
          <hb-scenario-template-card
            [template]="template"
            [isCurrent]="$index === selectedIndex()"
            [isDrawn]="drawnIndexes().includes($index)"
            (onCreate)="startScenarioCreation(template)"
          />
        </hbc-slide-view-item>
      }
    </hbc-slide-view>
  `,
})
export class ScenarioComponent extends StatusNavigationComponent {
  private readonly registry = inject(RegistryService);
  private readonly scenarioActions = inject(ScenarioActions);

  /** The dialog around the page and those that follow. */
  readonly parentModal = input<OutletModalComponent | null>(null);

  override readonly title = translate('SCENARIO.TEMPLATE_OVERVIEW_TITLE');
  protected readonly scenarioTemplates = scenarioTemplates;
  /**
   * Chosen once, when the page is made, and not again when the device is turned later.
   */
  protected readonly slideBox = chooseSlideBox(inject(OrientationService));

  protected readonly selectedIndex = signal(0);
  /**
   * Emits three lists for an index: for 0 of 13 cards, [0] at once, [0, 1] after 250 ms and [0, 1,
   * 12] after 500 ms. The signal needs its initial value because toObservable emits only later,
   * from an effect.
   */
  protected readonly drawnIndexes = toSignal(
    toObservable(this.selectedIndex).pipe(
      switchMap((index) => {
        const count = scenarioTemplates.length;
        // The neighbours wrap around, as the slides do. Adding the count before subtracting keeps
        // the last one from becoming negative: at index 0, the remainder of -1 would be -1, which
        // is no card.
        const around = [index, (index + 1) % count, (index + count - 1) % count];
        const draw = (drawn: number) =>
          timer(PICTURE_PAUSE).pipe(map(() => around.slice(0, drawn)));
        // The second timer starts when the first has completed, so the pauses add up. A new index
        // makes switchMap cancel both, so that quick swiping draws no neighbours on the way.
        return concat(of([index]), draw(2), draw(3));
      }),
    ),
    { initialValue: [0] },
  );

  constructor() {
    super();
    this.backIgnoresModals.set(true);
  }

  /**
   * This is the first page in its dialog, so going back from it means closing the dialog. Without
   * a dialog, the usual way back applies.
   */
  override navigateBack(): void {
    const dialog = this.parentModal();
    if (dialog) dialog.close();
    else super.navigateBack();
  }

  /**
   * Relies on the template having at least one step and on this page being on a stack. The order
   * matters: load the code, check that this page is still on top, create the scenario, then push
   * the page that reads it.
   */
  protected async startScenarioCreation(template: ScenarioTemplate): Promise<void> {
    const [step] = template.templateComponents;
    const stack = this.navigationController!;
    const page = await this.registry.loadComponent(step.componentName);
    // While the code came, the user may have gone, or tapped again.
    if (!page || stack.peekViewStack() !== this) return;
    // The page reads the open scenario as soon as it is on the stack.
    this.scenarioActions.createScenarioFromTemplate(template, this.text(template.label));
    // The next page gets the same dialog, so that it can close it too.
    const inputs = {
      scenarioTemplateComponent: step,
      parentModal: this.parentModal(),
      isDetailView: false,
    };
    void stack.pushComponent(page as Type<BaseView>, inputs, true);
  }
}

/**
 * The upright position is asked first, so a tablet held upright gets the same sizes as a phone.
 * The size of the device matters only when it lies on its side.
 */
function chooseSlideBox(orientation: OrientationService) {
  if (orientation.isPortrait()) {
    return { slideHeight: '90%', slideWidth: '90%', areaWidth: '100%' };
  }
  return orientation.hasTabletSize()
    ? { slideHeight: '80%', slideWidth: '70%', areaWidth: '50%' }
    : { slideHeight: '95%', slideWidth: '90%', areaWidth: '75%' };
}
