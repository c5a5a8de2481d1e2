/*
 * Checks how support data and a summary become a ticket: which texts are escaped, in what order
 * the parts are joined, and how a typed time turns into an ISO string or null.
 */
import type { SupportData } from './support-data';
import { createTicket } from './support-ticket';

const data: SupportData = {
  subject: 'Hilfe',
  backgroundInformation: {
    customerId: '',
    serialNumber: '',
    userUuid: '',
    gatewayUuid: '',
    osVersion: '',
    mobileDeviceModel: '',
  },
  contactInformation: { name: 'Anna', email: 'anna@example.org' },
};

it('writes what users have typed as text, not as markup', () => {
  const ticket = createTicket(data, {
    contact: [{ title: 'Name', text: 'Anna' }],
    detail: { title: 'Nachricht', text: '<b>Licht</b> & Lüfter' },
    background: [{ title: 'Gateway', text: '4070', ticketOnly: true }],
  });
  expect(ticket).toEqual({
    subject: 'Hilfe',
    description:
      '<strong>Name</strong>&ensp;Anna<br/>' +
      '<br/><strong>Nachricht</strong><br/>&lt;b&gt;Licht&lt;/b&gt; &amp; Lüfter<br/><br/>' +
      '<strong>Gateway</strong>&ensp;4070<br/>',
    contactEmailAddress: 'anna@example.org',
    occurredAt: null,
  });
});

// February 2026 has 28 days, so its 31st comes out as 3 March. Months count from 0 here, hence the
// 2. Without a year the pattern does not match.
it.each([
  ['04.03.2026 12:30', new Date(2026, 2, 4, 12, 30)],
  ['31.02.2026 10:00', new Date(2026, 2, 3, 10)],
  ['04.03. 12:30', null],
])('takes %s for %s', (pointOfTime, time) => {
  const { occurredAt } = createTicket({ ...data, pointOfTime }, { contact: [], background: [] });
  // Both sides start from local time, so the time zone of the machine does not matter.
  expect(occurredAt).toBe(time?.toISOString() ?? null);
});
