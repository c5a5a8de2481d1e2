import {
  afterRenderEffect,
  ChangeDetectionStrategy,
  Component,
  computed,
  ElementRef,
  inject,
  input,
  linkedSignal,
  OnInit,
  viewChild,
} from '@angular/core';
import { BehaviorSubject, filter, Subject } from 'rxjs';
import { ComponentOutletDirective, type NavigationComponent } from '@hb/base-ui/navigation';
import { LabelEditor } from '@hb/controls';
import { closeWithRecord, StatusNavigationComponent } from '@hb/core/navigation';
import {
  MenuRegistryService,
  ScreenOpener,
  SettingsRegistryService,
  ThingItemTileRegistryService,
} from '@hb/core/registry';
import { StoreService } from '@hb/core/store';
import { type Place, PlaceActions } from '@hb/places/data';
import {
  selectThings,
  type Thing,
  ThingActions,
  thingDefinitionUIDToThingTypeUID,
  ThingMetaInfoService,
  ThingService,
  ThingViewConfigService,
} from '@hb/things/data';
import { ThingDetailInformationComponent } from './thing-detail-information.component';
import {
  createConfigurationSections,
  createSections,
  type DetailSection,
} from './thing-detail-sections';

/** The page of one thing: what it measures and does, its name and room, and all that can be set. */
@Component({
  selector: 'hb-thing-detail',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ComponentOutletDirective, ThingDetailInformationComponent],
  templateUrl: './thing-detail.component.html',
  styleUrl: './thing-detail.component.scss',
})
export class ThingDetailComponent extends StatusNavigationComponent implements OnInit {
  private readonly placeActions = inject(PlaceActions);
  private readonly screenOpener = inject(ScreenOpener);
  private readonly settingsRegistry = inject(SettingsRegistryService);
  private readonly thingActions = inject(ThingActions);
  private readonly thingMetaInfoService = inject(ThingMetaInfoService);
  private readonly thingService = inject(ThingService);
  private readonly tileRegistry = inject(ThingItemTileRegistryService);
  private readonly viewConfigService = inject(ThingViewConfigService);
  private readonly thingTypeInfos = inject(StoreService).signal(
    (state) => selectThings(state).thingTypeInfos,
  );

  readonly thingUID = input.required<string>();
  /** Whether the page begins at the fields for name and room. So it does for a new thing. */
  readonly scrollDownOnInit = input(false);
  /** On a tablet, the stack of the whole tab, for pages that need its room. */
  readonly detailNavigation = input<NavigationComponent | null>(null);

  /** The thing of this page. Once it is gone, only its name stays until the page closes. */
  protected readonly thing = linkedSignal<Thing | undefined, Thing | undefined>({
    source: () => this.thingService.thing(this.thingUID())(),
    computation: (thing, previous) =>
      thing ?? (previous?.value && { ...previous.value, items: {}, status: undefined }),
  });

  protected readonly labelEditor = new LabelEditor({
    label: computed(() => this.thing()?.label),
    refused: this.thingService.refusedLabel,
    save: (label) => this.thingActions.changeThingLabel(this.thingUID(), label),
  });
  override readonly title = this.labelEditor.label;
  /** Whether the page shows its name itself. The first page beside a list has no top bar for it. */
  protected readonly hasHeading = computed(
    () => this.detailNavigation() !== null && this.navigationController?.viewStack()[0] === this,
  );
  override readonly defaultSubTitle = computed(() => {
    const thing = this.thing();
    const status = thing && this.viewConfigService.getThingUIStatus(thing);
    return status ? this.text(`THING_UI_STATUS.${status}`) : '';
  });

  private readonly itemMappings = computed(() => {
    const thing = this.thing();
    return thing ? this.viewConfigService.getVisibleItemMappings(thing) : [];
  });
  private readonly viewVisible$ = new BehaviorSubject(true);
  protected readonly tiles = computed(() =>
    this.itemMappings().map(({ controlName, itemUIDs: tileItemUids }) => ({
      component: this.tileRegistry.getComponent(controlName),
      inputs: { tileItemUids, parentViewVisible$: this.viewVisible$ },
    })),
  );

  private readonly expandScenarioList$ = new Subject<boolean>();
  private readonly typeInfo = computed(() => {
    const typeUID = thingDefinitionUIDToThingTypeUID(this.thing()?.thingDefinitionUID);
    return this.thingTypeInfos()[typeUID];
  });
  /** The settings of a bridge. They come first, for they are what its page is opened for. */
  protected readonly bridgeSections = computed(() => {
    const thing = this.thing();
    return thing?.bridge ? this.show(createConfigurationSections(thing, this.typeInfo())) : [];
  });
  protected readonly sections = computed(() => {
    const thing = this.thing();
    return thing ? this.show(createSections(thing, this.typeInfo(), this.expandScenarioList$)) : [];
  });

  private readonly information = viewChild('information', { read: ElementRef });

  constructor() {
    super();
    const scrolling = afterRenderEffect(() => {
      // Before the code of the sections is there, the page is too short to scroll.
      if (!this.sections().every(({ component }) => component)) return;
      scrolling.destroy();
      if (this.scrollDownOnInit()) this.scrollToInformation();
    });
    closeWithRecord(this, () => this.thingService.thing(this.thingUID())() !== undefined);
  }

  ngOnInit(): void {
    this.subscriptions.push(
      this.thingActions.softwareUpdateStarts$
        .pipe(filter((uid) => uid === this.thingUID()))
        .subscribe(() => this.closePage()),
    );
  }

  override onViewAppears(): void {
    super.onViewAppears();
    this.viewVisible$.next(true);
  }

  override onViewDisappears(): void {
    super.onViewDisappears();
    this.viewVisible$.next(false);
    this.labelEditor.finish();
  }

  protected navigateToIconOverview(currentIconId: string): void {
    const iconSelected = (icon: string) =>
      void this.thingMetaInfoService.changeMetaInfo(this.thingUID(), { icon });
    void this.screenOpener.openPage(
      this.navigationController,
      MenuRegistryService,
      'ThingIconOverviewComponent',
      { currentIconId, iconSelected },
    );
  }

  protected selectPlace(): void {
    const thingUid = this.thingUID();
    const inputs = {
      thingUid,
      detailNavigation: this.detailNavigation(),
      placeSelected: ({ uid }: Place) => this.placeActions.moveThing(thingUid, uid),
    };
    void this.screenOpener.openPage(
      this.navigationController,
      MenuRegistryService,
      'PlaceSelectComponent',
      inputs,
    );
  }

  private scrollToInformation(): void {
    const top = this.information()?.nativeElement.offsetTop;
    this.elementRef.nativeElement.scrollTo({ top, behavior: 'smooth' });
  }

  private show(sections: readonly DetailSection[]) {
    const { navigationController } = this;
    const detailNavigation = this.detailNavigation();
    return sections
      .filter(({ componentName }) => this.settingsRegistry.has(componentName))
      .map(({ componentName, inputs, outputs }) => ({
        component: this.settingsRegistry.getComponent(componentName),
        inputs: { ...inputs, navigationController, detailNavigation },
        outputs,
      }));
  }
}
