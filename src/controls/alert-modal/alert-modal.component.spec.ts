/*
 * Opens message dialogs through the services and answers them as a user would, by button or escape
 * key. A modal container draws what the services open, so each test waits for the content before
 * it acts. Answers come back through the promise of `ask`, which settles only once the dialog is
 * answered or closed.
 */
import { TestBed } from '@angular/core/testing';
import { provideTranslateService, TranslateService } from '@ngx-translate/core';
import { userEvent } from 'vitest/browser';
import { ModalContainerComponent, ModalService } from '@hb/base-ui/overlays';
import { DetailedOptionListModalComponent } from '../detailed-option-list-modal/detailed-option-list-modal.component';
import { AlertService } from './alert.service';

describe('message dialogs', () => {
  let page: HTMLElement;
  let modalService: ModalService;

  beforeEach(async () => {
    TestBed.configureTestingModule({ providers: [provideTranslateService()] });
    const fixture = TestBed.createComponent(ModalContainerComponent);
    await fixture.whenStable();
    page = fixture.nativeElement;
    modalService = TestBed.inject(ModalService);
  });

  it('draws the markup of a question, but not that of the values in it', async () => {
    // Of this text only the bold element may survive: Angular's sanitizer drops the handler and
    // the script when it binds the markup.
    const text = '<b onclick="alert()">{{ label }}</b><script>alert()</script>';
    TestBed.inject(TranslateService).setTranslation('en', {
      TEXT: text,
      TITLE: 'Delete {{ label }}?',
    });
    TestBed.inject(TranslateService).use('en');
    // Nobody answers this question, so waiting for its promise would hang the test.
    void TestBed.inject(AlertService).ask({
      title: 'TITLE',
      message: 'TEXT',
      values: { label: '<i>Lamp</i> & "Fan"' },
      confirm: 'OK',
    });
    const message = () => page.querySelector('.hbc-alert-modal__message');
    // The label was escaped before it was filled in, so its tags arrive as text. Reading
    // `innerHTML` writes `<`, `>` and `&` in text as entities, but leaves quotes as they are.
    await vi.waitFor(() =>
      expect(message()?.innerHTML).toBe('<b>&lt;i&gt;Lamp&lt;/i&gt; &amp; "Fan"</b>'),
    );
    // The title is drawn as plain text and gets the raw values. Escaped ones would show their
    // entities to the user.
    expect(page.innerText).toContain('Delete <i>Lamp</i> & "Fan"?');
  });

  it.each(['Cancel', 'Delete'])('answers a tap on %s', async (caption) => {
    const question = { title: '', message: '', confirm: 'Delete', cancel: 'Cancel' };
    // The promise is kept for later, as it cannot settle before the tap below.
    const answer = TestBed.inject(AlertService).ask(question);
    const button = () =>
      [...page.querySelectorAll('button')].find(({ innerText }) => innerText === caption);
    await vi.waitFor(() => expect(button()).toBeDefined());
    button()!.click();
    expect(await answer).toBe(caption === 'Delete');
  });

  it.each([
    { cancel: undefined, isConfirmed: true },
    { cancel: 'Cancel', isConfirmed: false },
  ])('takes its way out on escape, with cancel: $cancel', async ({ cancel, isConfirmed }) => {
    const question = { title: '', message: '', confirm: 'OK', cancel };
    const answer = TestBed.inject(AlertService).ask(question);
    // Escape pressed before the dialog is drawn might reach nothing.
    await vi.waitFor(() => expect(page.querySelector('button')).not.toBeNull());
    await userEvent.keyboard('{Escape}');
    expect(await answer).toBe(isConfirmed);
  });

  it('closes on a choice before it carries it out', async () => {
    // Notes how many dialogs are open at the moment the callback runs; 0 means that the list had
    // closed by then.
    const openModals: number[] = [];
    modalService.create(DetailedOptionListModalComponent, {
      detailedOptions: [
        { title: 'None', description: '' },
        {
          title: 'Photo',
          description: '',
          callback: () => openModals.push(modalService.modalStackCount),
        },
      ],
    });
    await vi.waitFor(() => expect(page.querySelectorAll('button')).toHaveLength(2));
    const [none, photo] = page.querySelectorAll('button');
    // An option without a callback leaves the dialog open, so the second option can still be
    // tapped.
    none.click();
    expect(modalService.modalStackCount).toBe(1);
    photo.click();
    expect(openModals).toEqual([0]);
  });
});
