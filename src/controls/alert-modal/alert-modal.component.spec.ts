import { TestBed } from '@angular/core/testing';
import { ModalContainerComponent, ModalService } from '@hb/base-ui/overlays';
import { DetailedOptionListModalComponent } from '../detailed-option-list-modal/detailed-option-list-modal.component';
import { AlertModalComponent } from './alert-modal.component';
import { escapeValues } from './escape-values';

describe('message dialogs', () => {
  let page: HTMLElement;
  let modalService: ModalService;

  beforeEach(async () => {
    const fixture = TestBed.createComponent(ModalContainerComponent);
    await fixture.whenStable();
    page = fixture.nativeElement;
    modalService = TestBed.inject(ModalService);
  });

  it('draws the markup of a message, but not that of the values in it', async () => {
    const { label } = escapeValues({ label: '<i>Lamp</i> & "Fan"' });
    modalService.create(AlertModalComponent, {
      title: 'Delete?',
      message: `<b onclick="alert()">${label}</b><script>alert()</script>`,
      buttons: [],
    });
    const text = () => page.querySelector('.hbc-alert-modal__message');
    await vi.waitFor(() =>
      expect(text()?.innerHTML).toBe('<b>&lt;i&gt;Lamp&lt;/i&gt; &amp; "Fan"</b>'),
    );
  });

  it('closes on a choice before it carries it out', async () => {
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
    none.click();
    expect(modalService.modalStackCount).toBe(1);
    photo.click();
    expect(openModals).toEqual([0]);
  });
});
