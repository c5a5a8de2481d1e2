import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  OnInit,
  viewChild,
} from '@angular/core';
import { filter, map, type Observable, switchMap, take, takeUntil, timer } from 'rxjs';
import { filterDefined } from '@hb/base-ui/util';
import {
  DashboardBaseComponent,
  DashboardFrameComponent,
  PushNavigationService,
  type PushNavigationTarget,
} from '@hb/core/navigation';
import { MenuRegistryService, ScreenOpener, ThingWizardRegistryService } from '@hb/core/registry';
import { StoreStarterService } from '@hb/core/startup';
import { GatewayStatusService, StoreService, TabPage } from '@hb/core/store';
import { selectThings, ThingActions } from '@hb/things/data';
import { ThingDetailComponent } from '../detail/thing-detail.component';
import { ThingListComponent } from '../list/thing-list.component';

const WIZARD = 'ThingWizardContainerComponent';
const GALLERY = 'ThingImageGalleryComponent';
/** How long, in ms, a push message waits for its thing, which may have joined the home just now. */
const LONGEST_WAIT = 10_000;

/** The first screen of the app: all things, on a tablet beside the page of one. */
@Component({
  selector: 'hb-thing-dashboard',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [DashboardFrameComponent, ThingListComponent],
  template: `
    <hb-dashboard-frame
      picture="thing-devices"
      [slice]="things"
      [isEmpty]="!list()?.uids()?.length"
      [emptyTextKeys]="emptyTextKeys"
      [addLabelKey]="canAddThings ? 'THING_DASHBOARD.ADD_THING' : null"
      (onAdd)="addThing()"
    >
      <hb-thing-list [selectedThingUid]="selectedThingUid()" (onSelect)="openThing($event)" />
    </hb-dashboard-frame>
  `,
})
export class ThingDashboardComponent extends DashboardBaseComponent implements OnInit {
  private readonly gatewayStatusService = inject(GatewayStatusService);
  private readonly menuRegistry = inject(MenuRegistryService);
  private readonly pushNavigationService = inject(PushNavigationService);
  private readonly screenOpener = inject(ScreenOpener);
  private readonly store = inject(StoreService);
  private readonly storeStarterService = inject(StoreStarterService);
  private readonly thingActions = inject(ThingActions);
  private readonly wizardRegistry = inject(ThingWizardRegistryService);

  /** A thing that was just added: its page opens first, at the fields for its name and room. */
  readonly selectedThingUid = input('');

  override readonly title = computed(() => this.text('TABBAR_ITEMS.THINGS'));
  protected readonly list = viewChild(ThingListComponent);
  protected readonly things = selectThings;
  protected readonly emptyTextKeys = [
    'THING_DASHBOARD.NO_DEVICES.TOP_LINE',
    'THING_DASHBOARD.NO_DEVICES.BOTTOM_LINE',
  ];
  protected readonly canAddThings = this.wizardRegistry.has(WIZARD);
  private needToScrollToLabel = false;

  override ngOnInit(): void {
    super.ngOnInit();
    this.needToScrollToLabel = this.selectedThingUid() !== '';
    // Loads all parts of the home, for some may have failed when the app started.
    if (this.gatewayStatusService.allStatusValid()) this.storeStarterService.loadStoreData();
    this.subscriptions.push(
      this.pushNavigationService
        .getPushNavigation()
        .pipe(
          filter(({ tabPageName }) => tabPageName === TabPage.Thing),
          switchMap((target) => this.whenThingExists(target)),
        )
        .subscribe((target) => this.followPushNavigation(target)),
      this.thingActions.softwareUpdateStarts$
        .pipe(filterDefined())
        .subscribe((uid) => this.list()?.leave(uid)),
    );
  }

  protected addThing(): void {
    const { navigationController } = this;
    const params = { wizardType: 'bindingWizard', navigationController };
    void this.screenOpener.openDialog(ThingWizardRegistryService, WIZARD, params);
  }

  protected openThing(thingUID: string): Promise<void> {
    return this.openDetail((stack, isAnimated) => {
      const scrollDownOnInit = this.needToScrollToLabel;
      this.needToScrollToLabel = false;
      const detailNavigation = this.isTablet() ? this.navigationController : null;
      const inputs = { thingUID, scrollDownOnInit, detailNavigation };
      return stack.pushComponent(ThingDetailComponent, inputs, isAnimated);
    });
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
    this.list()?.mark(subPage!);
    await this.openThing(subPage!);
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
