/*
 * Checks that names kept as plain strings in tables and code lead to something that exists.
 * Loading the module gathers the names into a map from registry to names, partly by walking the
 * item, thing, template and wizard data and partly from lists written out here. The first test
 * starts the app's providers and asks the registries for those names; what they lack must match
 * the list of known gaps. The second test looks up the picture ids of the scenario templates in
 * the JSON table of illustrations.
 */
import { createEnvironmentInjector, EnvironmentInjector, type Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import {
  type ComponentRegistry,
  DashboardRegistryService,
  FirmwareUpdateRegistry,
  GatewaySetupRegistryService,
  ItemStateAdapterRegistryService,
  MenuRegistryService,
  RecipientRegistryService,
  RegistryService,
  SettingsRegistryService,
  ThingCoinRegistryService,
  ThingItemControlRegistryService,
  ThingItemTileRegistryService,
  ThingWizardRegistryService,
  WalkthroughRegistryService,
} from '@hb/core/registry';
import { helpAndInformationMenuGroups, menuGroups, profileDataMenuGroups } from '@hb/menu/data';
import { scenarioTemplates } from '@hb/scenarios/data';
import {
  createFakeThing,
  getItemLook,
  getThingCategoryLook,
  ItemCategory,
  ThingCategory,
} from '@hb/things/data';
import { appConfig } from './app.config';
import illustrations from './assets/documents/illustration-paths.json';
import { taskRowNames } from './scenarios/tasks/task-row-names';
import { creationTrees, type TaskCreationStep } from './scenarios/wizard/creation-trees';
import { createSections } from './things/detail/thing-detail-sections';

/** Names for which the app has no screen. Whoever provides one takes it off this list. */
const missing = ['ThingItemTileEnergyTotalComponent'];

/**
 * Goes through the whole enum, so a category added later is checked without a change here. A look
 * may leave a component type undefined; the first test skips such entries.
 */
const items = Object.values(ItemCategory).map(getItemLook);
const things = Object.values(ThingCategory).map(getThingCategoryLook);
const templateSteps = scenarioTemplates.flatMap(({ templateComponents }) => templateComponents);

/** The names in tables and code, by the registry in which they are looked up. */
const names = new Map<Type<ComponentRegistry>, readonly (string | undefined)[]>([
  [
    DashboardRegistryService,
    [
      'ThingDashboardComponent',
      'PlaceDashboardComponent',
      'ScenarioDashboardComponent',
      'MenuOverviewComponent',
    ],
  ],
  [
    MenuRegistryService,
    [
      'ThingDetailComponent',
      'PlaceSelectComponent',
      'ThingImageGalleryComponent',
      'UserGatewayLocationSetupComponent',
      ...[...menuGroups, ...helpAndInformationMenuGroups, ...profileDataMenuGroups]
        .flatMap((group) => group.items)
        .map(({ href }) => href),
    ],
  ],
  [
    ThingItemTileRegistryService,
    ['ThingItemTileCombinedImageVideoComponent', ...items.map((item) => item.componentType)],
  ],
  [ThingItemControlRegistryService, items.map((item) => item.detailComponentType)],
  [ItemStateAdapterRegistryService, items.map((item) => item.itemStateAdapter)],
  [ThingCoinRegistryService, things.map((thing) => thing.coinConfiguration.componentType)],
  [
    RegistryService,
    [
      ...Object.values(taskRowNames),
      ...templateSteps.map(({ componentName }) => componentName),
      ...nameTaskPages(Object.values(creationTrees).flat()),
    ],
  ],
  [SettingsRegistryService, ['ThingDetailItemValueDelegationEditComponent', ...nameSections()]],
  [ThingWizardRegistryService, ['ThingWizardContainerComponent']],
  [GatewaySetupRegistryService, ['GatewaySetupModalComponent']],
  [RecipientRegistryService, ['UserDeviceWizardModalComponent']],
  [
    FirmwareUpdateRegistry,
    ['FirmwareUpdateIntroductionComponent', 'FirmwareUpdateSuccessComponent'],
  ],
  [WalkthroughRegistryService, ['WalkthroughIntroductionComponent']],
]);

/** The names of the pages that lead to a new task. */
function nameTaskPages(steps: readonly TaskCreationStep[]): string[] {
  // Puts a step before the steps below it, at any depth: a step A with the steps B and C gives A,
  // B, C. The recursion ends at a step with an empty list.
  return steps.flatMap((step) => [step.component, ...nameTaskPages(step.steps)]);
}

/** The names of the sections, from a thing whose page has all of them. */
function nameSections(): string[] {
  // One object serves as parameter type, command type and wizard. The parameter and the command of
  // the thing below carry its uid, so that they can be matched with the types in the info.
  const type = { uid: 'type', visibility: true, title: '', actionTitle: '' };
  const thing = createFakeThing([[ItemCategory.IMAGE]], {
    category: ThingCategory.CAMERA,
    thingUIDs: ['other'],
    deletable: true,
    properties: { FIRMWARE_VERSION: '1' },
    configuration: {
      parameters: [
        {
          uid: '',
          configurationParameterTypeUID: type.uid,
          type: 'ENUMERATION',
          value: null,
          targetValue: null,
        },
      ],
      commands: [{ uid: '', configurationCommandTypeUID: type.uid }],
    },
  });
  // Here and in the call below, the exclamation marks only satisfy the compiler: createSections
  // really gets undefined and null, and must be able to build its list without them.
  const info = {
    uid: '',
    configurationParameterTypes: [type],
    configurationCommandTypes: [type],
    wizards: [type],
    itemValueDelegations: [{ itemTypeUID: undefined!, emitter: true, receiver: true }],
  };
  return createSections(thing, info, null!).map(({ componentName }) => componentName);
}

it('finds a screen for every name', () => {
  // Creating the injector runs the environment initializers among the app's providers. It is a
  // child of the TestBed injector, from which the registries are read below, so the registrations
  // have to reach those same instances.
  createEnvironmentInjector(appConfig.providers, TestBed.inject(EnvironmentInjector));
  const withoutScreen = [...names].flatMap(([registry, held]) =>
    held.filter((name) => name !== undefined && !TestBed.inject(registry).has(name)),
  );
  // A name that is absent from several places counts once. The comparison works both ways: a new
  // gap fails it, and so does a listed name that has found its screen. The list of known gaps must
  // itself be sorted.
  expect([...new Set(withoutScreen)].sort()).toEqual(missing);
});

it('finds a drawing for every template and its steps', () => {
  const ids = [
    ...scenarioTemplates.map(({ mainImagePath }) => mainImagePath),
    ...templateSteps.flatMap(({ imagePath }) => imagePath ?? []),
  ];
  // Without this count, the next check would also pass for an empty or shortened list. Steps
  // without a picture add nothing, and an id used twice counts twice, so the sum changes with the
  // templates.
  expect(ids).toHaveLength(13 + 37);
  expect(ids.filter((id) => !(id in illustrations))).toEqual([]);
});
