/*
 * Follows the consent from the open modal to the stored answer. The helper opens the statement in
 * a real modal container with documents given by the test, and waits until the buttons are there.
 * Three tests then accept, decline or try again after a failed load. The consent cases need no
 * modal: they write the storage and the store directly and ask only whether the consent counts.
 */
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { ModalContainerComponent } from '@hb/base-ui/overlays';
import { LocalConfigurationService } from '../../database/local-configuration.service';
import { DocumentService } from '../../storage/document.service';
import { getUserInfoFinished } from '../../store/app-action-creators';
import { AppActions } from '../../store/app.actions';
import { StartupStatus } from '../../store/statuses';
import { StoreService } from '../../store/store.service';
import { UserDataPolicyModalService } from './user-data-policy-modal.service';

/**
 * Only the first two fields may show up: the second text is empty, and the text on web analytics
 * has no title.
 */
const shortStatement = {
  DESCRIPTION_PRIVACY_POLICY_TITLE: 'Datenschutz',
  DESCRIPTION_PRIVACY_POLICY_TEXT: '<b>Kurz</b>',
  DESCRIPTION_PRIVACY_POLICY_TEXT_2: '',
  WEB_ANALYTICS_TEXT: 'ohne Titel',
};
/**
 * Enough paragraphs to make the statement much higher than its frame, so that its end is out of
 * reach without scrolling.
 */
const longText = '<p>Lang</p>'.repeat(200);

describe('UserDataPolicyModalService', () => {
  const setStartupStatus = vi.fn();

  // Opens the modal on a fresh storage. Each load takes the next of the given statements, and
  // undefined stands for a missing document.
  async function open(...statements: readonly (object | undefined)[]) {
    setStartupStatus.mockClear();
    const answers = statements.values();
    const loadNewestVersionOfDocumentByType = async () => ({
      version: '',
      data: answers.next().value,
    });
    TestBed.configureTestingModule({
      providers: [
        provideTranslateService(),
        { provide: AppActions, useValue: { setStartupStatus } },
        { provide: DocumentService, useValue: { loadNewestVersionOfDocumentByType } },
      ],
    });
    TestBed.inject(LocalConfigurationService).clear();
    const fixture = TestBed.createComponent(ModalContainerComponent);
    const layer: HTMLElement = fixture.nativeElement;
    await fixture.whenStable();
    const service = TestBed.inject(UserDataPolicyModalService);
    expect(await service.checkUserDataPolicyRead()).toBe(false);
    service.showUserDataPolicy();
    // The second call finds the modal open and must do nothing.
    service.showUserDataPolicy();
    // The buttons come half a second after the modal.
    const bar = await vi.waitUntil(() =>
      layer.querySelector('.hb-user-data-policy-overview__buttons'),
    );
    // Relies on the template's order, in which declining comes first.
    const [decline, accept] = bar.querySelectorAll('button');
    const text = layer.querySelector<HTMLElement>('hb-user-data-policy-content')!;
    return { accept, decline, layer, service, text };
  }

  it('lets a short statement be accepted as it is', async () => {
    const { accept, layer, service, text } = await open(shortStatement);
    // The heading and the paragraph follow each other without a space, so the expected text is
    // "DatenschutzKurz".
    expect(text.textContent.trim().replace(/\s+/g, ' ')).toBe('Datenschutz Kurz'.replace(' ', ''));
    // Nobody scrolls here: the first size report is enough, because the end of a short statement
    // is already in view.
    await vi.waitFor(() => expect(accept.disabled).toBe(false));
    accept.click();
    expect(setStartupStatus).toHaveBeenCalledExactlyOnceWith(
      StartupStatus.USER_DATA_POLICY_ACCEPTED,
    );
    expect(await service.checkUserDataPolicyRead()).toBe(true);
    expect(layer.querySelector('hb-user-data-policy-overview')).toBeNull();
  });

  // The user in the store is "anna" in every case, and a consent is stored each time. Only the
  // stored customer differs: "ben" does not match, while a missing one is replaced by the current
  // customer and therefore does.
  it.each([
    { it: 'stays with who has given it', owner: 'anna', isAccepted: true },
    { it: 'does not count for the next customer', owner: 'ben', isAccepted: false },
    { it: 'counts before the phone knows its customer', owner: undefined, isAccepted: true },
  ])('a consent $it', async ({ owner, isAccepted }) => {
    TestBed.configureTestingModule({
      providers: [provideTranslateService(), { provide: AppActions, useValue: {} }],
    });
    const storage = TestBed.inject(LocalConfigurationService);
    storage.clear();
    await storage.writeAndWait('user-data-policy-already-read', true);
    if (owner) await storage.writeAndWait('customer-id', owner);
    const user = { uuid: 'a', information: { customerId: 'anna' } };
    TestBed.inject(StoreService).dispatch(getUserInfoFinished(user));
    const service = TestBed.inject(UserDataPolicyModalService);
    expect(await service.checkUserDataPolicyRead()).toBe(isAccepted);
  });

  it('wants a long statement read to its end', async () => {
    const { accept, decline, service, text } = await open({
      ...shortStatement,
      DESCRIPTION_PRIVACY_POLICY_TEXT: longText,
    });
    expect(accept.disabled).toBe(true);
    // Jumps to the end, which fires the scroll event that the modal listens to.
    text.scrollTo(0, text.scrollHeight);
    await vi.waitFor(() => expect(accept.disabled).toBe(false));
    decline.click();
    expect(setStartupStatus).toHaveBeenCalledWith(StartupStatus.USER_DATA_POLICY_DECLINED);
    // Declining stores false, so the question is still open.
    expect(await service.checkUserDataPolicyRead()).toBe(false);
  });

  it('takes no yes before there is a statement, which may come at the second try', async () => {
    // The first load fails for want of a document, and the second one gets the short statement.
    const { accept, text } = await open(undefined, shortStatement);
    // The error state is short enough to count as scrolled to its end. Only the check for a loaded
    // statement keeps the button disabled.
    text.dispatchEvent(new Event('scroll'));
    await new Promise((resolve) => setTimeout(resolve, 50));
    expect(accept.disabled).toBe(true);
    // The only button inside the content at this point is the one that loads again.
    text.querySelector('button')!.click();
    await vi.waitFor(() => expect(accept.disabled).toBe(false));
  });
});
