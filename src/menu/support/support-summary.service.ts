/*
 * Builds the titled lines of a request from its stored answers, in three parts: contact with
 * subject and time, the user's own words, and technical background. Values pass through
 * createLine(), which yields an array of no or one line, so that spreading the results leaves out
 * whatever is missing. Uids of chosen items are resolved by the selection service as the summary
 * is made, not when they were chosen.
 */
import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import {
  isSupportSubject,
  subjectFields,
  type SupportData,
  type SupportOverviewEntry,
  type SupportSummary,
} from '@hb/menu/data';
import { ThingService } from '@hb/things/data';
import { joinLabels } from './choosable-item';
import { SupportSelectionService } from './support-selection.service';

/** What the device of somebody who uses a browser says about itself. */
const UNKNOWN = 'unknown';

/** Puts a request for help into lines, for the user to check and for the support to read. */
@Injectable({ providedIn: 'root' })
export class SupportSummaryService {
  private readonly selectionService = inject(SupportSelectionService);
  private readonly thingService = inject(ThingService);
  private readonly translateService = inject(TranslateService);

  /** Reads signals. What has no value has no line. */
  summarize(data: SupportData): SupportSummary {
    const { backgroundInformation, category, contactInformation, detailText, subCategory } = data;
    const { customerId, gatewayUuid, mobileDeviceModel, osVersion, serialNumber, userUuid } =
      backgroundInformation;
    // Either may be missing. The filter below then drops it, so that no separator is left
    // dangling.
    const categories = [
      category && this.text(`SUPPORT.CATEGORY.${category}`),
      subCategory && this.text(`SUPPORT.SUBCATEGORY.${subCategory}`),
    ];
    // If both parts are unknown, the joined text is empty and the line for the system disappears.
    const system = [osVersion, mobileDeviceModel].filter((part) => part !== UNKNOWN);
    return {
      contact: [
        ...this.createLine('NAME_TITLE', contactInformation.name),
        ...this.createLine('EMAIL_TITLE', contactInformation.email),
        ...this.createLine('CATEGORY_TITLE', categories.filter(Boolean).join(' - ')),
        ...this.describeSubject(data),
        ...this.createLine('POINT_OF_TIME', data.pointOfTime),
      ],
      detail: this.createLine('DETAIL_TITLE', detailText).at(0),
      background: [
        ...this.createLine('SYSTEM_TITLE', system.filter(Boolean).join(' - ')),
        ...this.createLine('USER_UUID', userUuid, true),
        ...this.createLine('USER_TITLE', customerId),
        ...this.createLine('GATEWAY_UUID', gatewayUuid, true),
        ...this.createLine('GATEWAY_TITLE', serialNumber),
      ],
    };
  }

  /** What the user chose for another subject first, and then left, is not asked for here. */
  private describeSubject(data: SupportData): SupportOverviewEntry[] {
    const { category, subCategory } = data;
    // The stored answers can still hold a uid from an earlier path through the pages, so category
    // and subcategory decide whether it counts.
    if (category !== 'APP' || !isSupportSubject(subCategory)) return [];
    const uid = data[subjectFields[subCategory]];
    // The empty uid is let through, as it means the entry "other". Its uid line is then dropped
    // for being empty, and its title remains.
    const item = uid === undefined ? undefined : this.selectionService.find(subCategory, uid);
    if (!item) return [];
    const thing = subCategory === 'THING' ? this.thingService.thing(item.uid)() : undefined;
    // A thing is named with its place, as in "Lamp (Hall)". For a geofence the second label would
    // be the radius, so its label stands alone: "Home".
    return [
      ...this.createLine(`${subCategory}_UID`, item.uid, true),
      ...this.createLine(`${subCategory}_TITLE`, thing ? joinLabels(item) : item.label),
      ...this.createLine(
        'THING_CATEGORY',
        thing && this.text(`THING_CATEGORIES.${thing.category}`),
      ),
    ];
  }

  /**
   * The default turns undefined into an empty text, and neither gives a line. With ticketOnly the
   * line goes into the ticket but is not shown to the user.
   */
  private createLine(name: string, text = '', ticketOnly = false): SupportOverviewEntry[] {
    return text ? [{ title: this.text(`SUPPORT.OVERVIEW.${name}`), text, ticketOnly }] : [];
  }

  private text(key: string): string {
    return this.translateService.instant(key);
  }
}
