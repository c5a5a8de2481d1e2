/*
 * Lays out a step and, while `pane` holds a request, a second page beside it. The step's content
 * is then dimmed and inert, so that only the page takes input. The frame doesn't close the page
 * itself: it emits `paneClosed`, and the parent has to set `pane` to null.
 */
import { ChangeDetectionStrategy, Component, input, output, viewChild } from '@angular/core';
import type { BaseView } from '@hb/base-ui/navigation';
import type { PageRequest } from '../page/page-request';
import { ScenarioDetailNavigationContainerComponent } from '../page/scenario-detail-navigation-container.component';

/** Holds the content of a step, and beside it a page on which the user makes or chooses something. */
@Component({
  selector: 'hb-step-frame',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ScenarioDetailNavigationContainerComponent],
  template: `
    <div
      class="step-frame__content"
      [class.step-frame__content--dimmed]="pane()"
      [inert]="!!pane()"
    >
      <ng-content />
    </div>
    @if (pane(); as request) {
      <hb-scenario-detail-navigation-container
        [detailConfig]="request"
        [owner]="step()"
        (onNavigateBack)="paneClosed.emit()"
      />
    }
  `,
  styles: `
    :host {
      display: flex;
      height: 100%;
    }

    .step-frame__content {
      flex: 1;
      min-width: 0;
      overflow-y: auto;
      transition: opacity 0.2s;
    }

    .step-frame__content--dimmed {
      opacity: 0.4;
    }

    hb-scenario-detail-navigation-container {
      flex: 1;
      min-width: 0;
      border-left: 1px solid var(--separator-color);
    }

    // Where there is no room for both, only the page shows.
    @media (width < 600px) or (height <= 450px) {
      .step-frame__content--dimmed {
        display: none;
      }

      hb-scenario-detail-navigation-container {
        border: 0;
      }
    }
  `,
})
export class StepFrameComponent {
  /**
   * Handed to the container as the owner of the pages in it.
   */
  readonly step = input.required<BaseView>();
  /**
   * Null means that no page is open. The input is required all the same, so each user of the frame
   * has to bind it.
   */
  readonly pane = input.required<PageRequest | null>();
  readonly paneClosed = output<void>();

  /**
   * Undefined while no page is open, for the container exists only then.
   */
  private readonly container = viewChild(ScenarioDetailNavigationContainerComponent);

  /** Leads one page back on the stack beside the step. */
  navigateBack(): void {
    // Does nothing when there is no page beside the step.
    this.container()?.navigateBack();
  }
}
