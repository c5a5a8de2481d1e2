import type { Subject } from 'rxjs';
import type { Bindings } from '@hb/base-ui/navigation';
import { valuesOf } from '@hb/base-ui/util';
import {
  findConfigurationCommand,
  findConfigurationParameter,
  findPropertyDisplayData,
  ItemCategory,
  type Thing,
  ThingCategory,
  thingHasItem,
  type ThingTypeInfo,
} from '@hb/things/data';

/** A part of the page, shown by a component that is registered under this name. */
export interface DetailSection {
  readonly componentName: string;
  readonly inputs: Bindings;
  readonly outputs?: Readonly<Record<string, () => void>>;
}

/**
 * The parts of the page below the name and the room, in order. When the thing cannot be deleted
 * because of scenarios, the list of these opens.
 */
export function createSections(
  thing: Thing,
  info: ThingTypeInfo | undefined,
  expandScenarioList$: Subject<boolean>,
): DetailSection[] {
  const { uid: thingUID, bridge: isBridge, thingUIDs } = thing;
  const section = (
    componentName: string,
    inputs: Bindings = { thingUID },
    outputs?: DetailSection['outputs'],
  ) => ({ componentName, inputs, outputs });
  const onCannotDelete = () => expandScenarioList$.next(true);
  const properties = findProperties(thing, info);
  return [
    ...createDelegationSections(thing, info),
    ...(hasGallery(thing) ? [section('ThingDetailGalleryComponent')] : []),
    section('ThingDetailScenarioListComponent', { thingUID, expandBehavior: expandScenarioList$ }),
    ...(properties.length
      ? [section('ThingDetailPropertyComponent', { thingUID, properties })]
      : []),
    ...(thingUIDs?.length ? [section('ConnectedThingsComponent', { thingUIDs })] : []),
    ...(isBridge ? [] : createConfigurationSections(thing, info)),
    ...(thing.properties?.FIRMWARE_VERSION ? [section('ThingFirmwareUpdateDetailComponent')] : []),
    ...(thing.deletable && !isBridge
      ? [section('ThingDetailDeleteComponent', { thing }, { onCannotDelete })]
      : []),
  ];
}

function hasGallery(thing: Thing): boolean {
  return thing.category === ThingCategory.CAMERA && thingHasItem(thing, [ItemCategory.IMAGE]);
}

/** What users can set or start, as the type of the thing describes it. */
export function createConfigurationSections(thing: Thing, info?: ThingTypeInfo): DetailSection[] {
  const { uid: thingUID } = thing;
  const parameters = (info?.configurationParameterTypes ?? []).flatMap((type) => {
    const found = findConfigurationParameter(thing, type.uid);
    if (!type.visibility || found?.parameter.type !== 'ENUMERATION') return [];
    return {
      componentName: 'ThingConfigurationParameterEnumerationComponent',
      inputs: { thingUID, itemUID: found.itemUID, configurationParameterType: type },
    };
  });
  const commands = findCommands(thing, info).map(({ command, itemUID, type }) => ({
    componentName: 'ThingConfigurationCommandComponent',
    inputs: {
      thingUID,
      itemUID,
      configurationCommand: command,
      configurationCommandType: type,
    },
  }));
  const wizards = (info?.wizards ?? []).map((thingTypeInfoWizard) => ({
    componentName: 'ThingConfigurationWizardComponent',
    inputs: { thingUID, thingTypeInfoWizard },
  }));
  return [...parameters, ...commands, ...wizards];
}

function findCommands(thing: Thing, info?: ThingTypeInfo) {
  return (info?.configurationCommandTypes ?? []).flatMap((type) => {
    const found = findConfigurationCommand(thing, type.uid);
    return found ? { ...found, type } : [];
  });
}

/** The facts to show, without those that stand beside a command or a wizard. */
function findProperties(thing: Thing, info?: ThingTypeInfo) {
  const shownElsewhere = [
    ...findCommands(thing, info).map(({ type }) => type),
    ...(info?.wizards ?? []),
  ].flatMap(({ displayedProperties = [] }) => displayedProperties);
  return findPropertyDisplayData(thing).filter(({ name }) => !shownElsewhere.includes(name));
}

/** A section for each item that can pass on its value, and one for each that can receive one. */
function createDelegationSections(thing: Thing, info?: ThingTypeInfo): DetailSection[] {
  const section = (itemUID: string, isEmitter: boolean) => ({
    componentName: 'ThingDetailItemValueDelegationListComponent',
    inputs: { isEmitter, itemUID },
  });
  return (info?.itemValueDelegations ?? []).flatMap(({ itemTypeUID, emitter, receiver }) =>
    valuesOf(thing.items)
      .filter((item) => item.itemTypeUID === itemTypeUID)
      .flatMap(({ uid }) => [
        ...(emitter ? [section(uid, true)] : []),
        ...(receiver ? [section(uid, false)] : []),
      ]),
  );
}
