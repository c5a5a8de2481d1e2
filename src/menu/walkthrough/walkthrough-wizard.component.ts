/*
 * Leads through the walkthrough steps one by one, inside the menu tab. The list of visits is the
 * state from which step, button and arrow are derived: its length gives the step, its last entry
 * tells whether the step's tab was seen. Going on appends an entry and going back removes one. Tab
 * changes arrive through a subscription: on another tab a notice with a way back appears, and the
 * return to the menu marks the step as visited.
 */
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { translate } from '@ngx-translate/core';
import { AnimatedIconComponent } from '@hb/base-ui/components';
import { TabbarService } from '@hb/base-ui/navigation';
import { InteractiveToastComponent, ToastService, ToastStyle } from '@hb/base-ui/overlays';
import {
  StatusNavigationComponent,
  StepButtonComponent,
  StepPageComponent,
  TabbarRegistrationService,
  TabChangeService,
} from '@hb/core/navigation';
import { IllustrationLoaderService } from '@hb/core/storage';
import { TabPage } from '@hb/core/store';
import { type WalkthroughStep, walkthroughSteps } from './walkthrough-steps';

/**
 * The position in this array serves as tab index and as arrow column, so the enum must list the
 * tabs in the order of the tab bar.
 */
const tabs = Object.values(TabPage);
/** As long as the notice slides out. */
const RETURN_DELAY = 300;

/**
 * A tour of the app. Some steps send the user to another tab, with an arrow above it, and go on once
 * the user is back.
 */
@Component({
  selector: 'hb-walkthrough-wizard',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [AnimatedIconComponent, StepButtonComponent, StepPageComponent],
  template: `
    <div class="hb-walkthrough-wizard">
      <hb-step-page
        [illustration]="step().illustration"
        [heading]="step().headingText"
        [description]="step().paragraphText"
      >
        @if (!isPointing()) {
          <hb-step-button
            [label]="isLastStep() ? 'WALKTHROUGH.FINISH' : 'WALKTHROUGH.CONTINUE'"
            (pressed)="navigateToNextPage()"
          />
        }
      </hb-step-page>
      @if (isPointing()) {
        <div class="hb-walkthrough-wizard__arrow" [style.grid-column]="arrowColumn()">
          @if (arrow(); as animation) {
            <hbb-animated-icon
              [animationData]="animation"
              [size]="72"
              [autoplay]="true"
              [loop]="true"
            />
          }
        </div>
      }
    </div>
  `,
  styles: `
    // As many columns as the tab bar below has entries.
    .hb-walkthrough-wizard {
      display: grid;
      grid-template: 1fr auto / repeat(4, 1fr);
      height: 100%;
    }

    hb-step-page {
      grid-column: 1 / -1;
      min-height: 0;
    }

    .hb-walkthrough-wizard__arrow {
      display: grid;
      place-items: center;
      height: 88px;
    }
  `,
})
export class WalkthroughWizardComponent extends StatusNavigationComponent {
  private readonly tabbarRegistrationService = inject(TabbarRegistrationService);
  private readonly tabChangeService = inject(TabChangeService);
  private readonly toastService = inject(ToastService);

  override readonly title = translate('WALKTHROUGH.WALKTHROUGH');
  override readonly defaultSubTitle = computed(() => this.text(this.step().navSubTitle));

  /** The steps up to the one that is shown, each with whether its tab was visited. */
  private readonly visits = signal<readonly boolean[]>([false]);
  /**
   * With visits [true, true, false] the length is 3, so the step at index 2 is shown, the one for
   * devices.
   */
  protected readonly step = computed(() => walkthroughSteps[this.visits().length - 1]);
  protected readonly isLastStep = computed(() => this.step() === walkthroughSteps.at(-1));
  /**
   * While this holds, the arrow replaces the button, so the user gets on by visiting the tab.
   * Steps without a visit keep their button.
   */
  protected readonly isPointing = computed(() => !!this.step().visit && !this.visits().at(-1));
  /**
   * Read by the template while isPointing() holds, so visit is present. Grid columns count from 1,
   * hence the + 1.
   */
  protected readonly arrowColumn = computed(() => tabs.indexOf(this.step().visit!.tab) + 1);
  /**
   * Undefined until the animation has loaded; the template leaves the space for it empty
   * meanwhile.
   */
  protected readonly arrow = toSignal(
    inject(IllustrationLoaderService).downloadIllustrationById<object>('general-bounce'),
  );

  private toastUid: string | null = null;

  constructor() {
    super();
    // The fields above are initialised before this body runs, so followUser can use them even if a
    // tab is reported on subscribing.
    inject(TabbarService)
      .currentTabPage$.pipe(takeUntilDestroyed())
      .subscribe(() => this.followUser());
  }

  override ngOnDestroy(): void {
    super.ngOnDestroy();
    // The toast belongs to the toast service and would outlast this component.
    this.removeToast();
  }

  /** One step back, and from the first one out of the walkthrough. */
  override navigateBack(animated = true): void {
    // The base class leaves the page. On later steps the last entry is dropped instead, and the
    // step before keeps its mark: from [true, true, true, false] back to [true, true, true],
    // devices shows its button, not the arrow.
    if (this.visits().length === 1) return super.navigateBack(animated);
    this.visits.update((visits) => visits.slice(0, -1));
    this.resetVisitedTab();
  }

  protected navigateToNextPage(): void {
    // Calls the base method, since the override in this class would go back one step instead of
    // closing the walkthrough.
    if (this.isLastStep()) return super.navigateBack();
    // The new step starts as not visited, which turns on the arrow if it names a tab.
    this.visits.update((visits) => [...visits, false]);
    this.resetVisitedTab();
  }

  /** So that the user finds its first screen there. */
  private resetVisitedTab(): void {
    const { visit } = this.step();
    if (visit) this.tabbarRegistrationService.getTabbar()?.resetTabPage(tabs.indexOf(visit.tab));
  }

  private followUser(): void {
    const tab = this.tabbarRegistrationService.selectedTab();
    // Comes before the branches, so a notice from the former tab goes both on the way back and
    // when moving on to a further tab.
    this.removeToast();
    if (tab === TabPage.Menu) {
      // Replaces the last entry alone. Being back in the menu counts as the visit, whichever tab
      // the user looked at.
      this.visits.update((visits) => [...visits.slice(0, -1), true]);
    } else if (this.isPointing()) {
      // The user may look at another tab than the one that the step names.
      this.showToast(walkthroughSteps.find(({ visit }) => visit?.tab === tab)!);
    }
  }

  /**
   * The step comes from a search by visit.tab, so visit is present here.
   */
  private showToast({ navSubTitle, visit }: WalkthroughStep): void {
    this.toastUid = this.toastService.createToast(InteractiveToastComponent, {
      toast: {
        icon: 'walkthrough',
        title: this.text('WALKTHROUGH.TOAST.TITLE') + this.text(navSubTitle),
        text: this.text(visit!.text),
        styleClass: ToastStyle.BRIGHT,
        interactiveIcon: 'close-frameless',
        interactiveLabel: this.text('WALKTHROUGH.TOAST.CLOSE'),
        // The return to the menu then reaches followUser, which marks the step as visited.
        callback: () =>
          setTimeout(() => this.tabChangeService.navigateToTab(TabPage.Menu), RETURN_DELAY),
      },
    });
  }

  private removeToast(): void {
    this.toastService.removeToastByUid(this.toastUid);
    // Forgets the uid, so that a later call does not name a toast that is already removed.
    this.toastUid = null;
  }
}
