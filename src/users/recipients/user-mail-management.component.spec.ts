/*
 * Runs one deletion through the ways it can end and checks two things: which toast appears and
 * whether the address is still listed. Each row sets the answer to the DELETE and to the list that
 * is loaded afterwards. Then the user returns to the page, which must replace the old content in
 * each case.
 */
import { TestBed } from '@angular/core/testing';
import { Logger } from '@hb/base-ui/util';
import { FakeCommunicationService } from '@hb/core/backend';
import { ErrorToastService } from '@hb/core/toasts';
import { ScenarioUsageService } from '@hb/scenarios/data';
import { provideFakeHome } from '@hb/testing';
import { UserMailManagementComponent } from './user-mail-management.component';

const LIST = 'GET /notification-service/api/v1/recipients/';
const address = 'oma@example.org';
const grandma = { uuid: 'grandma', label: address, address, channel: 'EMAIL', enabled: true };
const there = { content: [grandma] };
const gone = { content: [] };
/**
 * The rows use this code for a call that gets no answer, in contrast to 500, a refusal.
 */
const silence = { code: 900 };
const notDeleted = 'USER_MAIL_MANAGEMENT.ERROR_TOAST.DELETE';

// The list decides when the DELETE leaves it open. Code 900 with the address gone counts as
// deleted, so no toast comes; with the address still there it counts as failed. Code 200 is enough
// by itself, even if the list doesn't come.
it.each([
  {
    it: 'whether it is needed stays unknown',
    isInUse: undefined,
    list: there,
    told: notDeleted,
  },
  { it: 'it is refused', code: 500, list: there, told: notDeleted },
  { it: 'no answer comes', code: 900, list: there, told: 'APP.NO_BACKEND_ANSWER' },
  { it: 'not even the list comes', code: 900, list: silence, told: 'APP.NO_BACKEND_ANSWER' },
  { it: 'only the answer gets lost', code: 900, list: gone, told: undefined },
  { it: 'only the list does not come', code: 200, list: silence, told: undefined },
])('says of a deletion when $it: $told', async ({ code, list, told, ...usage }) => {
  TestBed.configureTestingModule({ providers: [provideFakeHome()] });
  vi.spyOn(Logger, 'log').mockReturnValue();
  const check = vi.spyOn(TestBed.inject(ScenarioUsageService), 'isRecipientInUse');
  // The key decides here, not its value: the first row has `isInUse` with the value undefined, the
  // others lack it.
  if ('isInUse' in usage) check.mockRejectedValue(new Error('no answer'));
  else check.mockResolvedValue(false);
  const toast = vi.spyOn(TestBed.inject(ErrorToastService), 'show').mockReturnValue();
  const { answers } = TestBed.inject(FakeCommunicationService);
  answers[LIST] = there;
  answers['DELETE /notification-service/api/v1/recipients/grandma'] = { code };

  const page: HTMLElement = TestBed.createComponent(UserMailManagementComponent).nativeElement;
  const button = await vi.waitUntil(() =>
    page.querySelector<HTMLElement>('hbc-list-view-swipe-item-button'),
  );
  // Changed only after the first list is on the page, so that the new answer meets the load that
  // follows the deletion.
  answers[LIST] = list;
  button.click();
  await vi.waitFor(() => {
    // Without a call `lastCall` is undefined, which fits the rows where nothing is told.
    expect(toast.mock.lastCall?.[0]).toBe(told);
    expect(page.textContent.includes(address)).toBe(told !== undefined);
  });
  // What may be old comes anew when the user returns.
  const next = { ...grandma, uuid: 'next', label: 'tante@example.org' };
  // `next` keeps the old address and differs in uuid and label. The last check therefore relies on
  // rows that show the label.
  answers[LIST] = { content: [next] };
  document.dispatchEvent(new Event('visibilitychange'));
  await vi.waitFor(() => expect(page.textContent).toContain(next.label));
  expect(page.textContent).not.toContain(address);
});
