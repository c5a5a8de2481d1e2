export {
  type AnalyticsAggregation,
  analyticsMeasurements,
  type AnalyticsTimeFrame,
} from './analytics-measurements';
export {
  type AnalyticsDataPoint,
  type AnalyticsSelection,
  AnalyticsService,
} from './analytics.service';
export { helpAndInformationMenuGroups } from './help-menu';
export { type Imprint, ImprintService } from './imprint.service';
export { findMenuItem, menuGroups } from './main-menu';
export { type MenuEntry, MenuEntryId, type MenuGroup } from './menu-entry';
export type { NotificationRecord } from './notification';
export { NotificationService } from './notification.service';
export { PaymentService } from './payment.service';
export { profileDataMenuGroups } from './profile-menu';
export * from './support-data';
export {
  createTicket,
  type SupportOverviewEntry,
  type SupportSummary,
  type SupportTicket,
} from './support-ticket';
export { SupportService } from './support.service';
export { type NamedThing, VoiceNameService } from './voice-name.service';
