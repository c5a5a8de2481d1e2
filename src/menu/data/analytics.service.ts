import { inject, Injectable } from '@angular/core';
import dayjs, { type Dayjs } from 'dayjs';
import { Read, withTimeout } from '@hb/base-ui/util';
import { CommunicationService, RestEndpoint, takeContent } from '@hb/core/backend';
import { ENVIRONMENT } from '@hb/core/settings';
import type { AnalyticsMeasurement } from '@hb/things/data';
import type { AnalyticsTimeFrame } from './analytics-measurements';

/** The items whose values of one kind are charted together. */
export interface AnalyticsSelection {
  readonly measurement: AnalyticsMeasurement;
  readonly itemUIDs: readonly string[];
}

export interface AnalyticsDataPoint {
  /** Null for a gap. */
  readonly value: number | null;
  readonly moment: Dayjs;
}

const readPoint = Read.record<{ time?: string; value?: number }>({
  time: Read.text,
  value: Read.number,
});

/** Asks the backend what meters and sensors have measured. What takes too long fails. */
@Injectable({ providedIn: 'root' })
export class AnalyticsService {
  private readonly communicationService = inject(CommunicationService);
  private readonly longestWait = inject(ENVIRONMENT).globals.gatewayResponseTimeout;

  /** What the devices have consumed in all. Null when nobody knows. */
  async getOverall(selection: AnalyticsSelection): Promise<number | null> {
    if (!selection.itemUIDs.length) return null;
    const content = await this.request(RestEndpoint.ANALYTICS_OVERALL, selection);
    return Read.number((content as { value?: unknown } | null)?.value, '') ?? null;
  }

  /** The period of that length in which the moment lies, in order. */
  async getData(
    selection: AnalyticsSelection,
    moment: Dayjs,
    timeFrame: AnalyticsTimeFrame,
  ): Promise<readonly AnalyticsDataPoint[]> {
    if (!selection.itemUIDs.length) return [];
    const path = `${RestEndpoint.ANALYTICS_DATA}/${timeFrame.toLowerCase()}`;
    const dateInRange = `${moment.format('YYYY-MM-DD')} 00:00`;
    const content = await this.request(path, selection, { dateInRange });
    const points = Read.list(readPoint)(content, 'points');
    if (!points) throw new Error('The answer is no list of points');
    return points.map(({ time, value }) => ({ moment: dayjs(time ?? null), value: value ?? null }));
  }

  private request(
    path: string,
    { measurement, itemUIDs }: AnalyticsSelection,
    period = {},
  ): Promise<unknown> {
    const body = { dataType: measurement, devices: itemUIDs, ...period };
    const call = this.communicationService.postRequest(path, body);
    return withTimeout(call, this.longestWait).then(takeContent());
  }
}
