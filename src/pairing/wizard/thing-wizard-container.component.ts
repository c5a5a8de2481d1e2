/*
 * Runs a wizard from the first loaded page to its outcome. Pages and services send actions on a
 * bus, and one method turns them into page changes, requests or the end of the wizard. A phase
 * ends with "close": after the first steps the gateway is prepared, later the next phase, the
 * outcome or the finish follows. The stack of pages knows the phase and the progress, while a
 * single pending question holds whatever answer leads to the next page, so that leaving or going
 * back can drop it. A type that needs another thing first waits on a stack and is started after
 * that one.
 */
import {
  ChangeDetectionStrategy,
  Component,
  inject,
  input,
  OnInit,
  viewChild,
} from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { forkJoin, from, Subscription, switchMap, timer } from 'rxjs';
import { OrientationService } from '@hb/base-ui/components';
import { BaseView, NavigationComponent } from '@hb/base-ui/navigation';
import { WebPageService } from '@hb/core/navigation';
import { ENVIRONMENT } from '@hb/core/settings';
import { StoreService } from '@hb/core/store';
import { translateIfKey } from '@hb/base-ui/util';
import {
  BindingActions,
  BindingVariableName,
  type BrowserVisit,
  type CustomWizard,
  noAnswer,
  readWizard,
  type RepositoryCategory,
  selectBinding,
  ThingBindingService,
  ThingBindingWaiterService,
  ThingRepositoryService,
  type ThingTypePrerequisites,
  type ThingWizardAction,
  ThingWizardActionService,
  ThingWizardService,
  type WizardDefinition,
  WizardPhase,
  wizardServices,
  type WizardStatus,
  WizardType,
} from '@hb/pairing/data';
import {
  thingDefinitionUIDToThingTypeUID,
  ThingService,
  ThingViewConfigService,
} from '@hb/things/data';
import { ThingWizardThingCategoryChooserComponent } from '../choosers/thing-wizard-thing-category-chooser.component';
import { ThingWizardThingTypeChooserComponent } from '../choosers/thing-wizard-thing-type-chooser.component';
import { followWizardNotices } from '../wizard-notices';
import { ThingReplacementService } from './thing-replacement.service';
import { ThingWizardLoadingStepComponent } from './thing-wizard-loading-step.component';
import { ThingWizardStatusStepComponent } from './thing-wizard-status-step.component';
import { removeDetailViewsOfThing, showPairedThing } from './things-behind';
import { WizardPages } from './wizard-pages';

/**
 * The other kinds have no title here. A custom wizard brings its own.
 */
const titles: Partial<Record<WizardType, string>> = {
  [WizardType.BINDING]: 'THING_BINDING_WIZARD.TITLE.BINDING',
  [WizardType.UNBINDING]: 'THING_BINDING_WIZARD.TITLE.UNBINDING',
};

/**
 * Leads through the wizard of one thing: what the gateway wants first, the steps of the document in
 * their phases, and the page that tells how it went. It does what its pages and services ask for on
 * the bus, all of which belong to this wizard alone: another one that is open hears nothing of it.
 */
@Component({
  selector: 'hb-thing-wizard-container',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [NavigationComponent],
  providers: [wizardServices],
  template: `<hbb-navigation [hasToastContainer]="false" />`,
  styles: `
    :host {
      display: block;
      height: 100%;
    }
  `,
})
export class ThingWizardContainerComponent extends BaseView implements OnInit {
  private readonly actionService = inject(ThingWizardActionService);
  private readonly bindingActions = inject(BindingActions);
  private readonly bindingService = inject(ThingBindingService);
  private readonly environment = inject(ENVIRONMENT);
  /**
   * Read once when the wizard is made. Turning the device later does not change how the paired
   * thing is shown.
   */
  private readonly isTablet = inject(OrientationService).isTabletMode();
  private readonly replacementService = inject(ThingReplacementService);
  private readonly repositoryService = inject(ThingRepositoryService);
  private readonly store = inject(StoreService);
  private readonly thingService = inject(ThingService);
  private readonly thingViewConfigService = inject(ThingViewConfigService);
  private readonly translateService = inject(TranslateService);
  private readonly waiterService = inject(ThingBindingWaiterService);
  private readonly webPageService = inject(WebPageService);
  private readonly wizardService = inject(ThingWizardService);

  /**
   * Required, so it can be read from ngOnInit on, but not in the constructor or in a field.
   */
  readonly wizardType = input.required<WizardType>();
  readonly thingUID = input('');
  readonly customWizard = input<CustomWizard>();
  /** The dialog around the wizard. Without one, it is a page on a stack. */
  parentModal?: { close(): void };

  /**
   * Read in ngOnInit already. The navigation therefore has to stay in the template without a
   * condition, or it would not exist yet.
   */
  private readonly stack = viewChild.required(NavigationComponent);
  private pages!: WizardPages;

  /** Types of things whose wizards come later, since another thing has to be added first. */
  private readonly thingTypeUIDStack: string[] = [];
  /**
   * Set by the first success and reset when steps start. It decides whether the end of the last
   * phase still has to show an outcome or may finish.
   */
  private successHasBeenDisplayed = false;
  /** Waits for the answer that leads to the next page. */
  private question = Subscription.EMPTY;

  constructor() {
    super();
    // The callback looks up the pages when a notice closes. They do not exist yet when the
    // constructor runs.
    followWizardNotices(() => this.pages.top?.onNoticeClosed());
  }

  ngOnInit(): void {
    this.stack().owner = this;
    // The pages have to exist before the bus is heard, since almost all actions work on them.
    this.pages = new WizardPages(this.stack(), this.wizardType());
    this.bindingActions.resetBindingData();
    this.subscriptions.push(
      this.actionService.getThingWizardAction().subscribe((action) => this.handle(action)),
    );
    // A custom wizard brings its steps along, so it needs neither the repository nor a loading
    // page.
    if (this.wizardType() === WizardType.CUSTOM) return this.startCustomWizard();
    const navigationTitle = translateIfKey(this.translateService, titles[this.wizardType()]);
    void this.pages.show(ThingWizardLoadingStepComponent, { navigationTitle }, false);
    // Answers once both are done. A repository that is there after 100 ms still waits for a
    // minimum of 500, so the loading page does not flicker. Leaving meanwhile drops both.
    this.question = forkJoin([
      this.repositoryService.loadThingRepository(),
      timer(this.environment.globals.minLoadingTime),
    ]).subscribe(([repository]) =>
      // When there is none, a dialog has told the user why.
      repository?.categories.length ? this.startWizard() : this.closeContainer(),
    );
  }

  override ngOnDestroy(): void {
    super.ngOnDestroy();
    // Without this a late answer would still try to open a page in a wizard that is gone.
    this.dropQuestion();
    this.waiterService.clearState();
    // The variables may hold passwords.
    this.bindingActions.clearBindingVariables();
  }

  /** Hands the back action to the page on top. */
  override navigateBack(): void {
    // Three cases: without a page the wizard closes, during an animation or on a page that forbids
    // it nothing happens, and otherwise the page itself decides what back means.
    const page = this.pages.top;
    if (!page) this.closeContainer();
    else if (page.backAllowed() && !this.stack().animationInProgress()) page.navigateBack();
  }

  private handle(action: ThingWizardAction): void {
    // Actions without a case, such as the "popup" that giveUp sends, pass by here without effect.
    switch (action.type) {
      case 'navigateTo':
        this.goTo(action.params);
        break;
      case 'close':
        this.closeStepsType(action.params?.suppressStatus);
        break;
      case 'back':
        this.back();
        break;
      case 'retry':
        this.retry(action.params?.autoProceed);
        break;
      case 'cancel':
        this.closeContainer();
        break;
      case 'categorySelected':
        this.chooseType(action.params);
        break;
      case 'thingTypeSelected':
        // A choice by the user starts afresh. If someone chose a plug that needs a hub, went back
        // and chose a siren, the plug would otherwise still be waiting and follow the siren.
        this.thingTypeUIDStack.length = 0;
        this.checkForBindingPrerequisitesAndStart(action.params.thingTypeUID);
        break;
      case 'createStatusStep':
        this.createStatusStep(action.params);
        break;
      case 'removeThingDetailView':
        removeDetailViewsOfThing(this.navigationController, action.params);
        break;
      case 'forceUnbind':
        // Moves on the phase but shows nothing. The next "close" then no longer counts as the end
        // of the first steps and skips the preparations with the gateway.
        this.pages.phase = WizardPhase.WAITER;
        break;
      case 'openInBrowser':
        this.openInBrowser(action.params);
        break;
      case 'addNewThing':
        this.closeContainer();
        void this.wizardService.createThingBindingWizard(this.navigationController);
    }
  }

  private startWizard(): void {
    const wizardType = this.wizardType();
    // Forgets the loading page, so that back cannot lead to it.
    this.pages.forgetPages();
    if (wizardType === WizardType.UNBINDING) this.startUnbinding();
    else void this.pages.show(ThingWizardThingCategoryChooserComponent, { wizardType }, false);
  }

  private startCustomWizard(): void {
    const { steps, title } = this.customWizard() ?? {};
    // The steps are passed as the last phase. Their end therefore starts no search or removal.
    // Without a thing the UID is an empty string.
    this.bindingActions.setBindingPairedThingUID(this.thingUID());
    this.startWizardSteps(readWizard({ postSteps: steps }, 'custom wizard'), title);
  }

  private startUnbinding(): void {
    const thing = this.thingService.getThing(this.thingUID());
    const typeUID = thingDefinitionUIDToThingTypeUID(thing?.thingDefinitionUID);
    if (thing) {
      // Remembered because the end of the wizard checks by this UID whether the thing has gone.
      this.bindingActions.setBindingPairedThingUID(thing.uid);
      this.pages.navigationSubTitle = this.thingViewConfigService.getLabelOfThing(thing);
    }
    this.bindingActions.setBindingChosenThingTypeUID(typeUID);
    const wizard = this.wizardService.getRepositoryThingType(typeUID)?.unbindingWizard;
    // Only a thing that is there can lack instructions. One that has gone has no type either, and
    // so ends in startWizardSteps with the general text.
    if (thing && !wizard) {
      const texts = 'THING_BINDING.NO_UNBINDING_WIZARD';
      return this.giveUp({ title: `${texts}.TITLE`, text: `${texts}.TEXT` });
    }
    this.startWizardSteps(wizard, titles[WizardType.UNBINDING]);
  }

  private chooseType(category: RepositoryCategory): void {
    const wizardType = this.wizardType();
    void this.pages.show(ThingWizardThingTypeChooserComponent, { category, wizardType });
  }

  private checkForBindingPrerequisitesAndStart(thingTypeUID: string, isFollowing = false): void {
    // Begins with empty binding data, so that nothing of an earlier choice or of the thing added
    // before gets into this wizard.
    this.bindingActions.resetBindingData();
    // First the gateway tells what it wants, then the user is asked about a replacement. When the
    // user declines, the page is unlocked for another choice. An error in either step shows the
    // notice.
    this.question = this.bindingService
      .requestThingTypePrerequisites(thingTypeUID)
      .pipe(
        switchMap(async (answer) => ({
          answer,
          isWanted: await this.replacementService.confirm(thingTypeUID, answer),
        })),
      )
      .subscribe({
        next: ({ answer, isWanted }) =>
          isWanted
            ? this.startBinding(thingTypeUID, answer, isFollowing)
            : this.pages.top?.refreshUI(),
        // Closing the notice unlocks the page.
        error: () => this.actionService.sendThingWizardAction(noAnswer),
      });
  }

  /** Starts the wizard of the chosen type, or of the thing that has to be added before it. */
  private startBinding(
    thingTypeUID: string,
    answer: ThingTypePrerequisites | null,
    isFollowing: boolean,
  ): void {
    const { dependentThingTypeUID, overrideExistingThing, properties } = answer ?? {};
    // Pops before it pushes. A plug that needs a hub gives [plug] and starts the hub. When the hub
    // is done, the plug is asked about again and popped, which leaves [] and starts the plug.
    // Should it need yet another thing, it is pushed again and still stands there once.
    if (isFollowing) this.thingTypeUIDStack.pop();
    if (dependentThingTypeUID) this.thingTypeUIDStack.push(thingTypeUID);
    const chosenUID = dependentThingTypeUID ?? thingTypeUID;
    this.bindingActions.setBindingChosenThingTypeUID(chosenUID);
    this.bindingActions.setBindingOverrideExistingThing(overrideExistingThing ?? false);
    // Leaves out null as well as undefined, so the variable exists only when the gateway has sent
    // properties.
    if (properties != null) {
      this.bindingActions.addBindingVariable(
        BindingVariableName.PREREQUISITE_PROPERTIES,
        properties,
      );
    }
    const wizard = this.wizardService.getRepositoryThingType(chosenUID)?.bindingWizard;
    this.startWizardSteps(wizard, titles[WizardType.BINDING], isFollowing);
  }

  private startWizardSteps(
    wizard: WizardDefinition | undefined,
    titleKey = '',
    isFollowing = false,
  ): void {
    const { backendUrl } = this.environment;
    const gatewayUUID = this.store.getState().app.selectedGateway?.uuid;
    this.bindingActions.addBindingVariable(BindingVariableName.BACKEND_BASE, backendUrl);
    this.bindingActions.addBindingVariable(BindingVariableName.GATEWAY_UUID, gatewayUUID);
    // Each wizard in a row has its own success to show.
    this.successHasBeenDisplayed = false;
    const title = titleKey && translateIfKey(this.translateService, titleKey);
    // The wizards still waiting count for the progress. With four pages in the hub and four in the
    // plug, the outcome of the hub stands at 4 / 8. A type without a wizard adds an empty one.
    const following = this.thingTypeUIDStack.map(
      (uid) => this.wizardService.getRepositoryThingType(uid)?.bindingWizard ?? {},
    );
    // Gives up when there is no wizard, or when begin finds nothing to show in it.
    const isBegun = wizard && this.pages.begin(wizard, title, { isFollowing, following });
    if (!isBegun) this.giveUp();
  }

  /** For a wizard without pages. */
  private giveUp(texts?: { title: string; text: string }): void {
    // Sent before closing, since closing can destroy the wizard together with its bus. Without
    // texts the general ones are shown.
    this.actionService.sendThingWizardAction({ type: 'popup', params: texts });
    this.closeContainer();
  }

  private goTo(pageId: number): void {
    // When there is no page to show for this id, the phase counts as finished.
    if (!this.pages.showStep(pageId)) this.closeStepsType();
  }

  /** Ends a phase. After the first one, the gateway's search or removal begins. */
  private closeStepsType(suppressStatus = false): void {
    // Locks the page while an answer is awaited, so a second press cannot end the phase twice.
    this.pages.top?.lock();
    if (this.pages.phase !== WizardPhase.PRESTEPS) return this.goOn(suppressStatus);
    if (this.wizardType() === WizardType.UNBINDING && this.isThingGone()) {
      // Somebody else has removed it meanwhile.
      this.pages.finish();
      return this.completedAllSteps();
    }
    // Kept as the question: if the user goes back before the answer, neither the next phase nor a
    // failure page appears.
    this.question = this.waiterService
      .waiterPreparations(this.wizardType(), this.pages.waiter)
      .subscribe((result) => {
        // With suppressStatus the wizard goes on even when the preparations have failed, and says
        // nothing of it.
        if (result.success || suppressStatus) this.goOn(suppressStatus);
        else this.bindingService.createFailedSlide(result.errorType);
      });
  }

  private goOn(suppressStatus: boolean): void {
    // Comes by again after each phase. When the plug's search is over and no page is left, the
    // approval follows. The "close" of its success page then finds the flag set and finishes.
    if (this.pages.showNextPhase()) return;
    if (this.successHasBeenDisplayed || suppressStatus) void this.successfulFinish();
    else this.completedAllSteps();
  }

  /** Shows the outcome when all steps are done and no page has told it yet. */
  private completedAllSteps(): void {
    switch (this.wizardType()) {
      case WizardType.BINDING:
        return this.approveCandidate();
      case WizardType.UNBINDING:
        // The home decides and not the steps: a thing that is still there after the last one
        // counts as a failure.
        return this.isThingGone()
          ? this.bindingService.createSuccessSlide('UNBINDING')
          : this.bindingService.createFailedSlide('NO_REMOVED_THING');
      default: {
        const { successDescription: description, title } = this.customWizard() ?? {};
        if (description) {
          const proceederText = 'THING_BINDING.BUTTON_DONE';
          // The page sets the success flag, so its own "close" finishes instead of showing it
          // again. Without a description the wizard finishes at once.
          this.createStatusStep({ status: true, title, description, proceederText });
        } else void this.successfulFinish();
      }
    }
  }

  private isThingGone(): boolean {
    const uid = this.bindingService.getPairedThingUID();
    // Without a known UID nothing can be said to have gone, so the answer is no.
    return uid !== null && !this.thingService.getThing(uid);
  }

  /** Not ended with the wizard: the thing joins the home also when the user leaves. */
  private approveCandidate(): void {
    const candidate = this.bindingService.getSelectedThingCandidate();
    if (!candidate) return this.bindingService.createFailedSlide('NO_CANDIDATE');
    // From here on the gateway may already be taking the thing in, and going back could not undo
    // that.
    this.pages.top?.forbidBack();
    this.waiterService.approveThingCandidate(candidate).subscribe((result) => {
      if (result.success) this.bindingService.createSuccessSlide('BINDING');
      else this.bindingService.createFailedSlide(result.errorType);
    });
  }

  private async successfulFinish(): Promise<void> {
    // Only looked at, not removed. The type leaves the stack in startBinding, once the answer is
    // there. After a failed or declined question it still waits, and another press asks again.
    const waitingTypeUID = this.thingTypeUIDStack.at(-1);
    if (waitingTypeUID) return this.checkForBindingPrerequisitesAndStart(waitingTypeUID, true);
    if (this.wizardType() === WizardType.BINDING) {
      const thing = this.thingService.getThing(this.bindingService.getPairedThingUID() ?? '');
      // Closing waits until the page of the thing has been shown, so the user ends up there.
      if (thing) await showPairedThing(this.navigationController, thing.uid, this.isTablet);
    }
    this.closeContainer();
  }

  /** A second success of the same wizard is not shown. */
  private createStatusStep(outcome: WizardStatus): void {
    // Failures are shown each time. Only a repeated success is dropped.
    if (outcome.status && this.successHasBeenDisplayed) return;
    this.successHasBeenDisplayed ||= outcome.status;
    if (outcome.status && this.wizardType() === WizardType.BINDING) {
      // What has joined may be of another type than what the user has chosen.
      const typeUID = selectBinding(this.store.getState()).chosenThingTypeUID ?? '';
      // Has to come before the progress is worked out below, since it changes which pages follow.
      // A hub was chosen and a siren joined: its tone page now follows, so the outcome is page 4
      // of 5 and not the last.
      this.pages.takeOver(this.wizardService.getRepositoryThingType(typeUID)?.bindingWizard);
    }
    const isFollowed = this.thingTypeUIDStack.length > 0;
    // The text that leads over to the next wizard is used only when one is waiting, and only if
    // there is one. Otherwise the usual description stays.
    const description = (isFollowed && outcome.descriptionBeforeNext) || outcome.description;
    // The bar stands still with a failure, and is full at the end, even if some pages were skipped.
    let progress: number | undefined;
    // A failure keeps the value of the page on top. A last success fills the bar. A success with
    // more to come leaves the value undefined and is counted like other pages.
    if (!outcome.status) progress = this.pages.top?.currentProgress();
    else if (!isFollowed && !this.pages.hasMore) progress = 1;
    this.pages.showCounted(
      ThingWizardStatusStepComponent,
      { outcome: { ...outcome, description }, canGoBack: false },
      progress,
    );
  }

  private back(): void {
    // The answer is dropped before the page changes, or it could open its page on top of the one
    // returned to.
    this.dropQuestion();
    if (!this.pages.goBack()) this.closeContainer();
  }

  private retry(autoProceed = false): void {
    // The top page is looked up after going back, so the retry goes to the page returned to and
    // not to the one with the failure.
    this.back();
    this.pages.top?.onRetry({ autoProceed });
  }

  /** When the user leaves, the answer opens no page, and no search begins. */
  private dropQuestion(): void {
    this.question.unsubscribe();
  }

  private openInBrowser({ closeOn, onClose, url }: BrowserVisit): void {
    // Other events than a loaded URL give no address to close at.
    const closeAt = closeOn?.event === 'loadedURL' ? closeOn.params.url : undefined;
    this.pages.top?.lock();
    this.question = from(this.webPageService.visit(url, closeAt)).subscribe(() => {
      // Unlocks first and then sends the follow-up. A follow-up such as "close" locks the page
      // again, and the other order could undo that lock while its answer is awaited.
      this.pages.top?.refreshUI();
      if (onClose) this.wizardService.sendFollowUp(onClose);
    });
  }

  private closeContainer(): void {
    // Calls the inherited back on purpose. The one of this class hands the action to the page on
    // top, which may only send it round again.
    if (this.parentModal) this.parentModal.close();
    else super.navigateBack();
  }
}
