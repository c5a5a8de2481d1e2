import { TestBed } from '@angular/core/testing';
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
const failure = { code: HttpStatus.INTERNAL_SERVER_ERROR };

describe('ForeignAccessMenuComponent', () => {
  let backend: FakeCommunicationService;
  let page: HTMLElement;

  beforeEach(async () => {
    TestBed.configureTestingModule({ providers: [provideFakeHome()] });
    vi.spyOn(Logger, 'log').mockReturnValue();
    TestBed.inject(UserPermissionService).hasPermission = () => true;
    backend = TestBed.inject(FakeCommunicationService);
    backend.answers[LIST] = { content: [old] };
    backend.answers[`POST ${CODES}`] = failure;
    backend.answers[`DELETE ${CODES}/${old.accessCode}`] = failure;
    const fixture = TestBed.createComponent(ForeignAccessMenuComponent);
    page = fixture.nativeElement;
    await vi.waitFor(() => expect(page.textContent).toContain(old.accessCode));
  });

  const press = (button: string) => page.querySelector<HTMLElement>(`${button} button`)!.click();
  const create = 'hb-step-button';
  const remove = 'hbc-list-view-swipe-item-button';

  it.each([
    { button: create, codes: [old, fresh], toasts: [] },
    { button: create, codes: [old], toasts: [['FOREIGN_ACCESS.MENU.ERROR_TOAST.CREATE_TOKEN']] },
    { button: remove, codes: [], toasts: [] },
    { button: remove, codes: [old], toasts: [['FOREIGN_ACCESS.MENU.ERROR_TOAST.DELETE_TOKEN']] },
  ])('believes the list when $button gets no answer: $codes', async ({ button, codes, toasts }) => {
    const toast = vi.spyOn(TestBed.inject(ErrorToastService), 'show').mockReturnValue();
    backend.answers[LIST] = { content: codes };
    press(button);
    await vi.waitFor(() => {
      const rows = [...page.querySelectorAll<HTMLElement>('hbc-list-view-swipe-item')];
      expect(rows.map((row) => row.innerText.trim())).toEqual(codes.map((code) => code.accessCode));
      expect(toast.mock.calls).toEqual(toasts);
    });
  });

  it('says in the page when the codes cannot be loaded, and tries again', async () => {
    backend.answers[LIST] = failure;
    press(remove);
    await vi.waitFor(() => expect(page.innerText).toContain('FOREIGN_ACCESS.MENU.ERROR'));
    expect(page.innerText).not.toContain(old.accessCode);
    backend.answers[LIST] = { content: [fresh] };
    press('hb-load-state');
    await vi.waitFor(() => expect(page.innerText).toContain(fresh.accessCode));
  });
});
