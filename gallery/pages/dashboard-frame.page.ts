/*
 * Runs the dashboard frame in four situations, each in a navigation stack of its own: with cards,
 * loading, empty and failed. After the first render the page pushes a sample dashboard onto each
 * stack and passes it the inputs of its state. The dashboard turns these inputs into a made-up
 * store slice and a list of rooms. Choosing a room opens a sample entry as the detail, and that
 * entry can push further copies of itself.
 */
import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  computed,
  input,
  linkedSignal,
  viewChildren,
} from '@angular/core';
import { SvgIconComponent } from '@hb/base-ui/components';
import { NavigationComponent } from '@hb/base-ui/navigation';
import {
  CardListComponent,
  DashboardBaseComponent,
  DashboardFrameComponent,
  StatusNavigationComponent,
} from '@hb/core/navigation';
import { LoadStatus } from '@hb/core/store';
import { StateComponent } from '../state.component';

/**
 * A detail page with a heading and a button that leads one level deeper, so that a stack can be
 * filled to any depth.
 */
@Component({
  selector: 'hb-sample-entry',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <h2>{{ name() }}</h2>
    <button type="button" (click)="goFurther()">Weiter</button>
  `,
  styles: `
    :host {
      padding: 16px;
    }

    button {
      min-height: 44px;
      color: var(--brand-color-primary);
    }
  `,
})
class SampleEntryComponent extends StatusNavigationComponent {
  readonly name = input.required<string>();
  /**
   * Shares the signal of the name, so the title follows it. Fields are initialised in order, so
   * name has to be declared first.
   */
  override readonly title = this.name;

  /**
   * Each step adds a mark to the name: 'Bad' opens 'Bad ›', which opens 'Bad › ›'. The last
   * argument asks for animation, as in openRoom. Without a navigation controller nothing happens.
   */
  protected goFurther(): void {
    const inputs = { name: `${this.name()} ›` };
    void this.navigationController?.pushComponent(SampleEntryComponent, inputs, true);
  }
}

/**
 * The uids of the card list are the room names themselves, so they must be distinct. A click on a
 * card goes to the list's select, and the list's onSelect is what calls openRoom. The remove
 * button exists only while isSorting is true.
 */
@Component({
  selector: 'hb-sample-dashboard',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CardListComponent, DashboardFrameComponent, SvgIconComponent],
  template: `
    <hb-dashboard-frame
      picture="thing-devices"
      addLabelKey="Hinzufügen"
      [slice]="slice"
      [isEmpty]="rooms().length === 0"
      [emptyTextKeys]="['Hier ist noch nichts los.', 'Leg einen Raum an.']"
    >
      <hb-card-list #list namespace="gallery" [uids]="rooms()" (onSelect)="openRoom($event)">
        <ng-template let-uid let-isSelected="isSelected" let-isSorting="isSorting">
          <button
            type="button"
            class="card"
            [attr.aria-current]="isSelected"
            (click)="list.select(uid)"
          >
            {{ uid }}
          </button>
          @if (isSorting) {
            <button
              type="button"
              class="remove"
              data-while-sorting
              aria-label="Löschen"
              (click)="remove(uid)"
            >
              <hbb-svg-icon id="close" [size]="32" />
            </button>
          }
        </ng-template>
      </hb-card-list>
    </hb-dashboard-frame>
  `,
  styles: `
    .remove {
      position: absolute;
      top: 0;
      right: 0;
      width: 44px;
      height: 44px;
      color: var(--brand-color-primary);
    }

    .card {
      width: 100%;
      height: 132px;
      border-radius: 12px;
      background: var(--surface-color);

      &[aria-current='true'] {
        box-shadow: inset 0 0 0 2px var(--brand-color-primary);
      }
    }
  `,
})
class SampleDashboardComponent extends DashboardBaseComponent {
  readonly status = input.required<LoadStatus>();
  /**
   * Left out by three of the four states, which therefore have no rooms.
   */
  readonly count = input(0);

  override readonly title = computed(() => 'Räume');
  /**
   * Follows count but can also be written to, which remove needs and a computed would not allow. A
   * new count would discard the removals. A count of 5 gives all rooms and 0 gives none.
   */
  protected readonly rooms = linkedSignal(() =>
    ['Küche', 'Wohnzimmer', 'Bad', 'Flur', 'Schlafzimmer'].slice(0, this.count()),
  );
  /**
   * Reads the status signal on each call, so whoever calls it in a reactive context follows the
   * status. Loading and failed states also have no rooms, so isEmpty is true there too, and only
   * the status tells them from a loaded, empty dashboard.
   */
  protected readonly slice = () => ({
    status: this.status(),
    hasLoaded: this.status() === LoadStatus.FromGateway,
    map: new Map(),
    requestError: 'THING_ERROR.GET_THINGS_TEXT',
  });

  /**
   * Builds a new array, which the signal needs to see a change. Removing the last room turns
   * isEmpty true.
   */
  protected remove(name: string): void {
    this.rooms.update((rooms) => rooms.filter((room) => room !== name));
  }

  /**
   * The stack and the choice to animate come from openDetail, so this method does not decide where
   * the entry appears.
   */
  protected openRoom(name: string): Promise<void> {
    return this.openDetail((stack, isAnimated) =>
      stack.pushComponent(SampleEntryComponent, { name }, isAnimated),
    );
  }
}

/**
 * Each state spans the full width of the grid, and the stack gets a fixed height.
 */
@Component({
  selector: 'hb-dashboard-frame-page',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [NavigationComponent, StateComponent],
  template: `
    @for (state of states; track state.label) {
      <hb-gallery-state [label]="state.label"><hbb-navigation /></hb-gallery-state>
    }
  `,
  styles: `
    hb-gallery-state {
      grid-column: 1 / -1;
    }

    hbb-navigation {
      height: 560px;
    }
  `,
})
export class DashboardFramePage {
  /**
   * Holds the stacks in template order, which is the order of states.
   */
  private readonly stacks = viewChildren(NavigationComponent);
  protected readonly states = [
    {
      label:
        'With cards; a long press lets them be sorted and removed (no gateway keeps the order)',
      inputs: { status: LoadStatus.FromGateway, count: 5 },
    },
    { label: 'Loading', inputs: { status: LoadStatus.Loading } },
    { label: 'Empty', inputs: { status: LoadStatus.FromGateway } },
    { label: 'Could not be loaded', inputs: { status: LoadStatus.Error } },
  ];

  /**
   * The stacks exist only once the template has been rendered, so pushing has to wait for that.
   * The callback runs once.
   */
  constructor() {
    afterNextRender(() =>
      this.stacks().forEach((stack, index) => {
        // Stack and inputs are matched by index, which works because the loop makes exactly one
        // stack per state.
        void stack.pushComponent(SampleDashboardComponent, this.states[index].inputs);
      }),
    );
  }
}
