import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  OnInit,
  viewChild,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { filter, map, type Observable, switchMap, take, takeUntil, timer } from 'rxjs';
import { AnimatedIconComponent, SvgIconComponent } from '@hb/base-ui/components';
import { NavigationHeadlessComponent } from '@hb/base-ui/navigation';
import { filterDefined } from '@hb/base-ui/util';
import { ButtonComponent } from '@hb/controls';
import {
  DashboardBaseComponent,
  PushNavigationService,
  type PushNavigationTarget,
} from '@hb/core/navigation';
import { MenuRegistryService, ScreenOpener, ThingWizardRegistryService } from '@hb/core/registry';
import { GatewayStatusService } from '@hb/core/startup';
import { IllustrationLoaderService } from '@hb/core/storage';
import { LoadStatus, StoreService, TabPage } from '@hb/core/store';
import { selectThings, ThingActions } from '@hb/things/data';
import { ThingDetailComponent } from '../detail/thing-detail.component';
import { ThingListComponent } from '../list/thing-list.component';
import { ThingDashboardStateComponent } from './thing-dashboard-state.component';

const WIZARD = 'ThingWizardContainerComponent';
const GALLERY = 'ThingImageGalleryComponent';
/** In which a double tap opens only one page. */
const NAVIGATION_PAUSE = 500;
/** For the thing that a push message tells of, which may have come just now. */
const LONGEST_WAIT = 10_000;

/** The first screen of the app: all things, on a tablet beside the page of one. */
@Component({
  selector: 'hb-thing-dashboard',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    AnimatedIconComponent,
    ButtonComponent,
    NavigationHeadlessComponent,
    SvgIconComponent,
    ThingDashboardStateComponent,
    ThingListComponent,
    TranslatePipe,
  ],
  templateUrl: './thing-dashboard.component.html',
  styleUrl: './thing-dashboard.component.scss',
})
export class ThingDashboardComponent extends DashboardBaseComponent implements OnInit {
  private readonly gatewayStatusService = inject(GatewayStatusService);
  private readonly illustrationLoader = inject(IllustrationLoaderService);
  private readonly menuRegistry = inject(MenuRegistryService);
  private readonly pushNavigationService = inject(PushNavigationService);
  private readonly screenOpener = inject(ScreenOpener);
  private readonly store = inject(StoreService);
  private readonly thingActions = inject(ThingActions);
  private readonly wizardRegistry = inject(ThingWizardRegistryService);

  /** A thing that was just added: its page opens first, at the fields for its name and room. */
  readonly selectedThingUid = input('');

  override readonly title = computed(() => this.text('TABBAR_ITEMS.THINGS'));
  private readonly list = viewChild(ThingListComponent);
  protected readonly thingsAvailable = computed(() => (this.list()?.uids().length ?? 0) > 0);
  /** Draws the eye to the button that adds the first thing. */
  protected readonly isButtonPulsing = computed(() => !this.thingsAvailable() && this.isLoaded());
  private readonly isLoaded = this.store.signal(
    (state) => selectThings(state).status === LoadStatus.FromGateway,
  );
  protected readonly canAddThings = this.wizardRegistry.has(WIZARD);

  protected readonly pulseAnimationData = toSignal(
    this.illustrationLoader.downloadIllustrationById<object>('pulse'),
  );
  protected readonly thingDevicesImagePath = toSignal(
    this.illustrationLoader.loadIllustrationById('thing-devices'),
  );

  private needToScrollToLabel = false;
  /** On a tablet, what the detail area shows as soon as the page before it has left. */
  private selectedUid?: string;

  override ngOnInit(): void {
    super.ngOnInit();
    this.needToScrollToLabel = this.selectedThingUid() !== '';
    if (this.gatewayStatusService.allStatusValid()) this.thingActions.getThings();
    this.subscriptions.push(
      this.dashboardService.dashboardBackNavigationVisibility$.subscribe((isVisible) =>
        this.setBackNavigationVisibilty(isVisible),
      ),
      this.pushNavigationService
        .getPushNavigation()
        .pipe(
          filter(({ tabPageName }) => tabPageName === TabPage.Thing),
          switchMap((target) => this.whenThingExists(target)),
        )
        .subscribe((target) => this.followPushNavigation(target)),
    );
  }

  /** Ends the sorting of the list, and goes back in the detail area. */
  override navigateBack(): void {
    super.navigateBack();
    this.dashboardService.dashboardBackNavigationClicked$.next();
  }

  protected onAddNewThing(): void {
    const { navigationController } = this;
    const params = { wizardType: 'bindingWizard', navigationController };
    void this.screenOpener.openDialog(ThingWizardRegistryService, WIZARD, params);
  }

  protected async navigateToThingDetailView(thingUID: string): Promise<void> {
    const inputs = { thingUID, scrollDownOnInit: this.needToScrollToLabel };
    if (this.isTablet) {
      await this.showBesideList(inputs);
    } else if (this.allowNavigate) {
      this.allowNavigate = false;
      setTimeout(() => (this.allowNavigate = true), NAVIGATION_PAUSE);
      await this.navigationController?.pushComponent(ThingDetailComponent, inputs, true);
    }
    this.needToScrollToLabel = false;
  }

  /** Takes the thing that is selected now, if there is one. */
  protected onPreviousSelectedThingDeleted(thingUID: string | null): void {
    if (thingUID) void this.navigateToThingDetailView(thingUID);
    else void this.detailNavigation()?.popComponent(false, true);
  }

  private async showBesideList(inputs: { thingUID: string }): Promise<void> {
    const stack = this.detailNavigation()!;
    this.selectedUid = inputs.thingUID;
    this.setBackNavigationVisibilty(false);
    this.cleanUpViewStack();
    const isReplacing = stack.viewStack().length > 0;
    if (isReplacing) await stack.popComponent(true, true);
    // Meanwhile the user may have selected another one.
    if (this.selectedUid !== inputs.thingUID) return;
    const detailNavigation = this.navigationController;
    await stack.pushComponent(ThingDetailComponent, { ...inputs, detailNavigation }, isReplacing);
  }

  private whenThingExists(target: PushNavigationTarget): Observable<PushNavigationTarget> {
    return this.store
      .select((state) => selectThings(state).map.get(target.subPage ?? ''))
      .pipe(
        filterDefined(),
        take(1),
        map(() => target),
        takeUntil(timer(LONGEST_WAIT)),
      );
  }

  private async followPushNavigation({ subPage, specificTarget }: PushNavigationTarget) {
    await this.navigateToThingDetailView(subPage!);
    if (specificTarget !== 'IMAGE_GALLERY' || !this.menuRegistry.has(GALLERY)) return;
    const inputs = { thingUID: subPage };
    void this.screenOpener.openPage(
      this.navigationController,
      MenuRegistryService,
      GALLERY,
      inputs,
    );
  }
}
