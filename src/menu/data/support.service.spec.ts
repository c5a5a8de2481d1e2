/*
 * Takes one request through its life with a fake backend: refused without a user, filled from the
 * user's information, kept when sending fails, and made anew after sending succeeds. The steps
 * depend on their order, as each starts from what the one before has stored.
 */
import { TestBed } from '@angular/core/testing';
import { FakeCommunicationService } from '@hb/core/backend';
import { StoreService } from '@hb/core/store';
import { provideFakeHome } from '@hb/testing';
import { SupportService } from './support.service';

it('begins with what is known of the user, and keeps the request until it has arrived', async () => {
  TestBed.configureTestingModule({ providers: [provideFakeHome()] });
  const supportService = TestBed.inject(SupportService);
  // The store has no user yet, so creating the request throws before anything is stored.
  await expect(supportService.getSupportData()).rejects.toThrow();

  const logIn = (firstname: string) =>
    TestBed.inject(StoreService).dispatch({
      type: 'GET_USER_INFO_FINISHED',
      payload: {
        uuid: 'u1',
        gateways: { g1: { uuid: 'g1', serialNumber: '4070' } },
        information: { firstname, lastname: 'Berger', username: 'anna@example.org' },
      },
    });
  logIn('Anna');
  const data = await supportService.getSupportData();
  expect(data).toMatchObject({
    subject: 'SUPPORT.CONTACT_CONTENT.SUBJECT',
    backgroundInformation: { userUuid: 'u1', gatewayUuid: 'g1', serialNumber: '4070' },
    contactInformation: { name: 'Anna Berger', email: 'anna@example.org' },
  });

  // The new name tells the two cases apart: a stored request still says Anna, a new one would say
  // Anne.
  logIn('Anne');
  const ticket = { subject: '', description: '', contactEmailAddress: '', occurredAt: null };
  await expect(supportService.sendTicket(ticket)).rejects.toBeDefined();
  expect(await supportService.getSupportData()).toEqual(data);

  // Until now the fake had no answer for this endpoint, which made the first attempt fail.
  TestBed.inject(FakeCommunicationService).answers['POST /features/api/v1/support-tickets/'] = {};
  await supportService.sendTicket(ticket);
  const { contactInformation } = await supportService.getSupportData();
  expect(contactInformation.name).toBe('Anne Berger');
});
