import { TestBed } from '@angular/core/testing';
import type { MockInstance } from 'vitest';
import { Logger } from '@hb/base-ui/util';
import { FakeCommunicationService, HttpStatus } from '@hb/core/backend';
import { UserPermissionService } from '@hb/core/store';
import { ErrorToastService } from '@hb/core/toasts';
import { provideFakeHome } from '@hb/testing';
import { ForeignAccessMenuComponent } from './foreign-access-menu.component';

const CODES = '/user-service/api/v1/foreign-access-codes';
const LIST = `GET ${CODES}`;
const old = { accessCode: 'D16131B9' };
const fresh = { accessCode: '0A4C77E2' };
const notCreated = 'FOREIGN_ACCESS.MENU.ERROR_TOAST.CREATE_TOKEN';
const notLoaded = 'FOREIGN_ACCESS.MENU.ERROR';
const noAnswer = 'APP.NO_BACKEND_ANSWER';
const refusal = { code: HttpStatus.INTERNAL_SERVER_ERROR };
const silence = { code: HttpStatus.UNKNOWN };

describe('ForeignAccessMenuComponent', () => {
  let backend: FakeCommunicationService;
  let page: HTMLElement;
  let toast: MockInstance<ErrorToastService['show']>;

  beforeEach(async () => {
    TestBed.configureTestingModule({ providers: [provideFakeHome()] });
    vi.spyOn(Logger, 'log').mockReturnValue();
    TestBed.inject(UserPermissionService).hasPermission = () => true;
    toast = vi.spyOn(TestBed.inject(ErrorToastService), 'show').mockReturnValue();
    backend = TestBed.inject(FakeCommunicationService);
    backend.answers[LIST] = { content: [old] };
    backend.answers[`POST ${CODES}`] = silence;
    backend.answers[`DELETE ${CODES}/${old.accessCode}`] = silence;
    openPage();
    await vi.waitFor(() => expect(page.textContent).toContain(old.accessCode));
  });

  function openPage(): void {
    page = TestBed.createComponent(ForeignAccessMenuComponent).nativeElement;
  }

  const press = (button: string) => page.querySelector<HTMLElement>(`${button} button`)!.click();
  const create = 'hb-step-button';
  const remove = 'hbc-list-view-swipe-item-button';

  it.each([
    { button: create, codes: [old, fresh], toasts: [] },
    { button: create, codes: [old], toasts: [noAnswer] },
    { button: remove, codes: [], toasts: [] },
    { button: remove, codes: [old], toasts: [noAnswer] },
  ])('believes the list when $button gets no answer: $codes', async ({ button, codes, toasts }) => {
    backend.answers[LIST] = { content: codes };
    press(button);
    await vi.waitFor(() => {
      const rows = [...page.querySelectorAll<HTMLElement>('hbc-list-view-swipe-item')];
      expect(rows.map((row) => row.innerText.trim())).toEqual(codes.map((code) => code.accessCode));
      expect(toast.mock.calls.map(([key]) => key)).toEqual(toasts);
    });
  });

  it.each([
    { it: 'refused', isKnown: false, answer: refusal, codes: [old], message: notCreated },
    { it: 'not answered', isKnown: false, answer: silence, codes: [old], message: noAnswer },
    { it: 'refused', isKnown: true, answer: refusal, codes: [old, fresh], message: notCreated },
  ])(
    'takes no other code for one that is $it, list known before: $isKnown',
    async ({ isKnown, answer, codes, message }) => {
      if (!isKnown) {
        backend.answers[LIST] = silence;
        openPage();
        await vi.waitFor(() => expect(page.innerText).toContain(notLoaded));
      }
      backend.answers[LIST] = { content: codes };
      backend.answers[`POST ${CODES}`] = answer;
      press(create);
      await vi.waitFor(() => expect(toast.mock.calls.map(([key]) => key)).toEqual([message]));
    },
  );

  it('says in the page when a new code cannot be shown, and tries again', async () => {
    backend.answers[LIST] = silence;
    backend.answers[`POST ${CODES}`] = {};
    press(create);
    await vi.waitFor(() => expect(page.innerText).toContain(notLoaded));
    expect(page.innerText).not.toContain(old.accessCode);
    backend.answers[LIST] = { content: [fresh] };
    press('hb-load-state');
    await vi.waitFor(() => expect(page.innerText).toContain(fresh.accessCode));
  });
});
