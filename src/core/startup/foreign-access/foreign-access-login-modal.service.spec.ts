import { TestBed } from '@angular/core/testing';
import { Subject } from 'rxjs';
import { ModalService } from '@hb/base-ui/overlays';
import { ForeignAccessLoginModalService } from './foreign-access-login-modal.service';

it('opens one dialog for a link that comes twice, and another one later', async () => {
  const end$ = new Subject<void>();
  const ask = vi.fn(() => end$);
  TestBed.configureTestingModule({ providers: [{ provide: ModalService, useValue: { ask } }] });
  const service = TestBed.inject(ForeignAccessLoginModalService);
  service.showForeignAccessLogin();
  service.showForeignAccessLogin();
  await vi.waitUntil(() => end$.observed);
  service.showForeignAccessLogin();
  end$.complete();
  expect(ask).toHaveBeenCalledOnce();
  service.showForeignAccessLogin();
  await vi.waitFor(() => expect(ask).toHaveBeenCalledTimes(2));
});
