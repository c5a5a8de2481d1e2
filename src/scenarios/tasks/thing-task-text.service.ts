/*
 * Turns a task that concerns devices into the title, details, icon and count of its row.
 * `describe()` first builds the texts by category and then replaces the details if a device no
 * longer exists. The default path tries the most specific wording first and falls back step by
 * step: device label or type for the title, value or room or the given text for the details.
 * Devices, places and the loaded state are read while describing, so a `computed()` around the
 * call picks up changes to the signals read.
 */
import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { NumberUtils } from '@hb/base-ui/util';
import { StoreService } from '@hb/core/store';
import { DEFAULT_PLACE, PlaceService } from '@hb/places/data';
import { getItemsFromTask, type ScenarioTask, ScenarioTaskTextService } from '@hb/scenarios/data';
import {
  getThingCategoryLook,
  itemUIDtoThingUID,
  selectThings,
  type Thing,
  ThingCategory,
  ThingService,
  ThingViewConfigService,
} from '@hb/things/data';
import type { TaskTexts } from './task-texts';
import { ScenarioTimePeriodService, type TimePeriod } from './time-period.service';

type Translate = (key: string) => string;

/**
 * Only the boolean `true` reads as on; a 1 or the string 'true' would read as off.
 */
const onOrOff = (value: unknown, text: Translate) => text(value === true ? 'TURN_ON' : 'TURN_OFF');

/** By category, the text for the value of a task. Tasks of other categories name the room instead. */
const valueTexts: Readonly<Record<string, (value: unknown, text: Translate) => string>> = {
  ALARM: onOrOff,
  CONTACT: (value, text) => text(value === true ? 'OPEN' : 'CLOSE'),
  // The value itself does not matter here, but it must be set: `describeValue()` gives up on null
  // before it gets to this table.
  MILDEW: (_, text) => text('MILDEW'),
  MOTION: (_, text) => text('MOTION'),
  SWITCH: onOrOff,
};

/** By category, the unit of a value that is a number. */
const units: Readonly<Record<string, string>> = {
  DIMMER: 'PERCENT',
  ENERGY_CURRENT: 'WATT',
  ENERGY_TOTAL: 'KILOWATT_HOUR',
  HUMIDITY: 'PERCENT',
  SHUTTER: 'PERCENT',
  TEMPERATURE: 'CELSIUS',
  TEMPERATURE_SETPOINT: 'CELSIUS',
};

/** Puts tasks into words that concern devices. Read it in a `computed()`: it follows the home. */
@Injectable({ providedIn: 'root' })
export class ThingTaskTextService {
  private readonly placeService = inject(PlaceService);
  private readonly taskTextService = inject(ScenarioTaskTextService);
  private readonly thingService = inject(ThingService);
  private readonly timePeriodService = inject(ScenarioTimePeriodService);
  private readonly translateService = inject(TranslateService);
  private readonly viewConfigService = inject(ThingViewConfigService);
  /**
   * Tells "not loaded yet" from "gone". Without it, every device would be reported as gone while
   * the home is still loading.
   */
  private readonly areThingsKnown = inject(StoreService).signal(
    (state) => selectThings(state).hasLoaded,
  );

  describe(task: ScenarioTask, additionalText: string): TaskTexts {
    const texts = this.describeTask(task, additionalText);
    if (!this.hasGoneThing(task)) return texts;
    // Title, icon and count survive; the message takes the place of the details, including any
    // text for the duration.
    return {
      ...texts,
      details: this.translateService.instant('SCENARIO_TASK_LIST_ITEM.GONE_THING'),
    };
  }

  private describeTask(task: ScenarioTask, additionalText: string): TaskTexts {
    switch (task.category) {
      case 'INACTIVITY':
        return this.describeInactivity(task);
      case 'KEY':
        return this.describeKeys(task);
      default:
        // The parentheses matter: `+` binds tighter than `??`, so without them the duration would
        // follow only the rooms and be lost after a value. The count is of items here, unlike for
        // keys and inactivity, which count devices.
        return {
          title: this.describeThing(task) ?? this.describeType(task),
          details:
            (this.describeValue(task) ?? this.describeRooms(task, additionalText)) +
            this.taskTextService.getSpecialConfigText(task, 'backToInitialState'),
          count: getItemsFromTask(task).length,
        };
    }
  }

  /** Names the device, if there is only one. */
  private describeThing(task: ScenarioTask): string | undefined {
    // The set merges the items of one device: 'keys:0' and 'keys:1' leave just 'keys', which can
    // be named. Two devices, or none, give undefined, and the caller picks a more general title.
    const [uid, ...others] = new Set(getItemsFromTask(task).map(itemUIDtoThingUID));
    const thing = uid && others.length === 0 ? this.thingService.thing(uid)() : undefined;
    return thing && this.viewConfigService.getLabelOfThing(thing);
  }

  /**
   * Undefined means that there is nothing to say about the value, and makes the caller name the
   * rooms. That also happens for SMOKE with the value true, as it is in neither table.
   */
  private describeValue(task: ScenarioTask): string | undefined {
    if (task.category === 'IMAGE') return this.describePictures(task);
    const { category = '', configuration } = task;
    // Compares with null and not by truthiness, since 0 and false are real values: a shutter at 0
    // reads "0 %".
    const value = configuration?.['value'] ?? null;
    if (value === null) return undefined;
    const unit = units[category];
    if (!unit) return valueTexts[category]?.(value, this.text);
    const symbol = this.translateService.instant(`MEASUREMENT_UNIT.${unit}`);
    // The value may be a string, so '0' becomes 0 before it is formatted. With GT and WATT the
    // result is "über 0 W".
    const amount = NumberUtils.formatWithUnit(Number(value), symbol);
    return this.taskTextService.getComparisonText(task) + amount;
  }

  private describePictures({ configuration }: ScenarioTask): string | undefined {
    const { imageCount, interval } = configuration ?? {};
    if (imageCount == null) return undefined;
    // One picture every 5 seconds takes the singular key for the first part and the plural key for
    // the second: "1 Bild, alle 5 Sekunden".
    const describe = (name: string, value: unknown): string =>
      this.translateService.instant(
        `SCENARIO_TASK_LIST_ITEM.TAKE_IMAGE.${name}_${value === 1 ? 'SINGLE' : 'PLURAL'}`,
        { value },
      );
    const timeframe = interval == null ? '' : describe('IN_TIMEFRAME', interval);
    return describe('IMAGES', imageCount) + timeframe;
  }

  private describeRooms(task: ScenarioTask, additionalText: string): string {
    const places = this.findThings(task).map(({ uid }) => this.placeService.findPlaceForThing(uid));
    // Keyed by UID, so two devices in one room count once, while two rooms with the same label
    // stay two. Devices in the default place add no room.
    const rooms = new Map(
      places.filter(({ uid }) => uid !== DEFAULT_PLACE.uid).map(({ uid, label }) => [uid, label]),
    );
    if (rooms.size > 1) return this.translateService.instant('SCENARIO_TASK.MULTIPLE_ROOMS');
    return [...rooms.values()][0] ?? additionalText;
  }

  private describeInactivity(task: ScenarioTask): TaskTexts {
    const { days, from, to } = (task.configuration ?? {}) as TimePeriod;
    // A half-filled period yields no details at all. An empty list of days still counts as filled
    // in.
    const isComplete = days != null && from != null && to != null;
    return {
      title: this.describeType(task),
      details: isComplete ? this.timePeriodService.getTimePeriodText({ days, from, to }) : '',
      count: this.findThings(task).length,
    };
  }

  private describeKeys(task: ScenarioTask): TaskTexts {
    const things = this.findThings(task);
    const look = getThingCategoryLook(ThingCategory.WALL_SWITCH);
    // With several devices the title is the default label of the first one in the order of the
    // home. With none left, both icon and title fall back to general ones.
    return {
      iconId: things[0] ? this.viewConfigService.getIconIdOfThing(things[0]) : look.defaultIcon,
      title:
        this.describeThing(task) ??
        (things[0]
          ? this.viewConfigService.getDefaultLabelOfThing(things[0])
          : this.describeType(task)),
      details: '',
      count: things.length,
    };
  }

  private describeType({ category }: ScenarioTask): string {
    return this.taskTextService.getScenarioTaskTypeText(category);
  }

  /** A device that is gone makes the scenario defective, until the user has gone through the task. */
  private hasGoneThing(task: ScenarioTask): boolean {
    // A task without items has nothing that could be gone and gives false.
    return (
      !!this.areThingsKnown() &&
      getItemsFromTask(task).some((uid) => !this.thingService.thing(itemUIDtoThingUID(uid))())
    );
  }

  /** The task's devices in the order of the home, without those that have gone. */
  private findThings(task: ScenarioTask): Thing[] {
    const uids = new Set(getItemsFromTask(task).map(itemUIDtoThingUID));
    // Starting from the UIDs of the home gives its order and drops unknown ones; `flatMap` also
    // drops a UID whose thing is undefined.
    return this.thingService
      .thingUIDs()
      .filter((uid) => uids.has(uid))
      .flatMap((uid) => this.thingService.thing(uid)() ?? []);
  }

  /**
   * An arrow function, because it is handed to the functions in `valueTexts` and has to keep its
   * `this`.
   */
  private readonly text: Translate = (key) =>
    this.translateService.instant(`SCENARIO_TASK_LIST_ITEM.${key}`);
}
