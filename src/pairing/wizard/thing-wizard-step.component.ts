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
  /** Already translated. */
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
    const isShown = this.canGoBack() && !this.step()?.parameters?.hideNavigation;
    return isShown ? [backItem(this, this.translateService)] : [];
  });
  override readonly topBarItemsRight = computed(() => {
    if (this.step()?.parameters?.hideCancel) return [];
    const title = this.text('THING_BINDING_WIZARD.CANCEL');
    const isWayOut = !this.topBarItemsLeft().length;
    return [{ title, handler: () => this.leave('cancel'), isWayOut }];
  });

  /** From the press of a button until the page is on top again, or its answer is there. */
  protected readonly isBusy = signal(false);
  /** The animation, while the page is on top. */
  protected readonly isPlaying = signal(false);
  protected readonly progress = computed(() =>
    this.step()?.parameters?.hideProgress ? null : this.currentProgress(),
  );
  protected readonly buttons = computed(
    () => this.step()?.proceeders?.filter((proceeder) => proceeder.type === 'INTERACTION') ?? [],
  );

  private waiting = Subscription.EMPTY;
  /** What the page has waited for comes once, also when the user returns to it. */
  private isDoneWaiting = false;

  ngOnInit(): void {
    // A step that wants to know of it can always be left.
    const hasListener = this.findListeners('listenToBackNavigation').length > 0;
    this.backAllowed.set(this.canGoBack() || hasListener);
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

  /** Takes the next press. */
  refreshUI(): void {
    this.isBusy.set(false);
  }

  /** For a way on that began with something else than a button. */
  lock(): void {
    this.isBusy.set(true);
  }

  /** The user is back from a page that told of a failure. */
  onRetry({ autoProceed = false } = {}): void {
    this.refreshUI();
    const [button] = this.buttons();
    if (autoProceed && button) this.onProceederClicked(button.action);
  }

  /** The wizard takes the page away because the user goes back. */
  backClicked(): void {}

  override navigateBack(): void {
    this.leave('back');
  }

  protected onProceederClicked(action: ThingWizardAction): void {
    if (this.isBusy()) return;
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
        // Not while the stack is still putting the page in its place.
        observeOn(asapScheduler),
        takeUntil(this.destroyed$),
      )
      .subscribe({
        next: (type) => {
          // Nobody knows how it has ended: the user can begin it anew.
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
    const actions = this.step()?.proceeders?.map(({ action }) => action) ?? [];
    return actions.filter(
      (action): action is Listener<Type> => action?.type === type && action.params != null,
    );
  }
}
