import { computed, Directive, inject, input, OnInit, signal } from '@angular/core';
import { asapScheduler, observeOn, Subscription, takeUntil } from 'rxjs';
import { Logger, LogLevel } from '@hb/base-ui/util';
import { backItem, StatusNavigationComponent } from '@hb/core/navigation';
import {
  ThingRemovalService,
  type ThingWizardAction,
  ThingWizardActionService,
  type WizardStep,
} from '@hb/pairing/data';

type ListenerType = `listenTo${string}` & ThingWizardAction['type'];
type Listener<Type extends ListenerType> = Extract<ThingWizardAction, { type: Type }>;

/**
 * The base of all pages of the pairing wizard. A page changes nothing by itself: it tells the bus what
 * the user does and what its step listens to, and the wizard around it answers.
 */
@Directive()
export abstract class ThingWizardStepComponent extends StatusNavigationComponent implements OnInit {
  private readonly thingRemovalService = inject(ThingRemovalService);
  private readonly thingWizardActionService = inject(ThingWizardActionService);

  readonly step = input<WizardStep>();
  /** A text, no translation key. */
  readonly navigationTitle = input('');
  readonly navigationSubTitle = input('');
  readonly canGoBack = input(true);
  /** The share of the wizard that is done, from 0 to 1. */
  readonly currentProgress = input(0);
  /** The phase to which the page belongs, as its place in the order of phases. */
  readonly stepsTypeIndex = input<number | null>(null);

  override readonly backIgnoresModals = signal(true);
  override readonly title = computed(() => this.navigationTitle());
  override readonly defaultSubTitle = computed(() => this.navigationSubTitle());
  override readonly topBarItemsLeft = computed(() => {
    const isShown =
      this.canGoBack() && this.backAllowed() && !this.step()?.parameters?.hideNavigation;
    return isShown ? [backItem(this, this.translateService)] : [];
  });
  override readonly topBarItemsRight = computed(() => {
    if (this.step()?.parameters?.hideCancel) return [];
    const title = this.text('THING_BINDING_WIZARD.CANCEL');
    const isWayOut = !this.topBarItemsLeft().length;
    return [{ title, handler: () => this.leave('cancel'), isWayOut }];
  });

  /** Locks the buttons, from a press until the answer is there or the page is on top again. */
  protected readonly isBusy = signal(false);
  /** The step's animation plays only while the page is on top. */
  protected readonly isPlaying = signal(false);
  protected readonly progress = computed(() =>
    this.step()?.parameters?.hideProgress ? null : this.currentProgress(),
  );
  protected readonly buttons = computed(
    () => this.step()?.proceeders?.filter((proceeder) => proceeder.type === 'INTERACTION') ?? [],
  );

  private waiting = Subscription.EMPTY;
  /** The end of the removal has been handled, and is not waited for when the user returns. */
  private isDoneWaiting = false;

  ngOnInit(): void {
    this.tellListeners('listenToPageLoad');
  }

  override onViewAppearStarts(): void {
    super.onViewAppearStarts();
    this.isPlaying.set(true);
    this.refreshUI();
    this.waitForRemoval();
  }

  override onViewDisappearStarts(): void {
    super.onViewDisappearStarts();
    this.isPlaying.set(false);
    this.stopWaiting();
  }

  /** Unlocks the buttons, and the way back. */
  refreshUI(): void {
    this.isBusy.set(false);
    // A step that listens to the back action can always be left backwards.
    const hasListener = this.findListeners('listenToBackNavigation').length > 0;
    this.backAllowed.set(this.canGoBack() || hasListener);
  }

  /** Called when the user has closed a notice, such as one about a wrong password. */
  onNoticeClosed(): void {
    this.refreshUI();
  }

  /** Locks the whole page while something is under way, whether a button or a choice has begun it. */
  lock(): void {
    this.isBusy.set(true);
  }

  /** For what nothing can stop any more, until the page is unlocked again. */
  forbidBack(): void {
    this.backAllowed.set(false);
  }

  /** Called when the user returns from the page that told of a failure. */
  onRetry({ autoProceed = false } = {}): void {
    this.refreshUI();
    const [button] = this.buttons();
    if (autoProceed && button) this.onProceederClicked(button.action);
  }

  /** Called before the wizard removes the page because the user goes back. */
  backClicked(): void {}

  override navigateBack(): void {
    this.leave('back');
  }

  protected onProceederClicked(action: ThingWizardAction | undefined): void {
    if (this.isBusy() || !action) return;
    this.isBusy.set(true);
    this.sendAction(action);
  }

  protected sendAction(action: ThingWizardAction): void {
    this.thingWizardActionService.sendThingWizardAction(action);
  }

  private leave(type: 'back' | 'cancel'): void {
    this.endListening();
    this.sendAction({ type });
  }

  protected stopWaiting(): void {
    this.waiting.unsubscribe();
  }

  private endListening(): void {
    this.stopWaiting();
    this.tellListeners('listenToBackNavigation');
  }

  private waitForRemoval(): void {
    const listeners = this.findListeners('listenToSocket');
    this.stopWaiting();
    if (listeners.length === 0 || this.isDoneWaiting) return;
    this.waiting = this.thingRemovalService
      .awaitEndEvent(listeners.map(({ params }) => params['content-type']))
      .pipe(
        // The event may be there already, while the stack is still adding this page.
        observeOn(asapScheduler),
        takeUntil(this.destroyed$),
      )
      .subscribe({
        next: (type) => {
          // How the removal has ended is unknown: the user can begin it anew on the page before.
          if (!type) return this.leave('back');
          this.isDoneWaiting = true;
          const { action } = listeners.findLast(
            ({ params }) => params['content-type'] === type,
          )!.params;
          if (action) this.sendAction(action);
        },
        error: () => this.giveUp(),
      });
  }

  private giveUp(): void {
    this.endListening();
    Logger.log(LogLevel.ERROR, 'ThingWizardStepComponent', 'Thing binding step timeout.');
    this.sendAction({
      type: 'createStatusStep',
      params: {
        status: false,
        title: 'THING_WIZARD_STEP.TIMEOUT.TITLE_FAIL',
        description: 'THING_WIZARD_STEP.TIMEOUT.DESCRIPTION_FAIL',
        proceederText: 'THING_WIZARD_STEP.TIMEOUT.BUTTON_LABEL_FAIL',
        proceederAction: 'cancel',
      },
    });
  }

  private tellListeners(type: 'listenToPageLoad' | 'listenToBackNavigation'): void {
    for (const { params } of this.findListeners(type)) {
      if (params.action) this.sendAction(params.action);
    }
  }

  private findListeners<Type extends ListenerType>(type: Type): Listener<Type>[] {
    const events = this.step()?.proceeders?.filter((proceeder) => proceeder.type === 'EVENT') ?? [];
    return events
      .map(({ action }) => action)
      .filter((action): action is Listener<Type> => action?.type === type && action.params != null);
  }
}
