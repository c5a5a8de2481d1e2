import { StringUtils } from '@hb/base-ui/util';
import type { SupportData } from './support-data';

/** A request as it reaches the support. */
export interface SupportTicket {
  readonly subject: string;
  /** With markup. */
  readonly description: string;
  readonly contactEmailAddress: string;
  readonly occurredAt: string | null;
}

/** One line of what the request says. */
export interface SupportOverviewEntry {
  readonly title: string;
  readonly text: string;
  /** Says nothing to the user, but a lot to the support. */
  readonly ticketOnly?: boolean;
}

export interface SupportSummary {
  readonly contact: readonly SupportOverviewEntry[];
  /** In the words of the user. */
  readonly detail?: SupportOverviewEntry;
  readonly background: readonly SupportOverviewEntry[];
}

export function createTicket(data: SupportData, summary: SupportSummary): SupportTicket {
  return {
    subject: data.subject,
    description: buildTicketDescription(summary),
    contactEmailAddress: data.contactInformation.email,
    occurredAt: findTime(data.pointOfTime),
  };
}

function buildTicketDescription({ contact, detail, background }: SupportSummary): string {
  const { escapeMarkup } = StringUtils;
  const lines = (entries: readonly SupportOverviewEntry[]) =>
    entries.map(({ text, title }) => `<strong>${title}</strong>&ensp;${escapeMarkup(text)}<br/>`);
  const details = detail
    ? `<br/><strong>${detail.title}</strong><br/>${escapeMarkup(detail.text)}<br/><br/>`
    : '';
  return [...lines(contact), details, ...lines(background)].join('');
}

/** Users may choose the 31st of a shorter month. Its days after the last are those of the next. */
function findTime(pointOfTime = ''): string | null {
  const parts = /^(\d+)\.(\d+)\.(\d+) (\d+):(\d+)$/.exec(pointOfTime)?.slice(1).map(Number);
  if (!parts) return null;
  const [day, month, year, hour, minute] = parts;
  return new Date(year, month - 1, day, hour, minute).toISOString();
}
