/*
 * Goes through the offer twice: first with nothing registered, then with a small introduction that
 * has a single button. The second part checks that two calls open one modal, that the button
 * closes it, and that the stored answer ends the offer.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { BaseView } from '@hb/base-ui/navigation';
import { ModalContainerComponent } from '@hb/base-ui/overlays';
import { LocalConfigurationService } from '../../database/local-configuration.service';
import { provideLazyComponents } from '../../registry/provide-components';
import { WalkthroughRegistryService } from '../../registry/registries';
import { WalkthroughIntroductionModalService } from './walkthrough-introduction-modal.service';

/**
 * Its one button makes the number of buttons in the container equal to the number of open
 * introductions.
 */
@Component({
  selector: 'hb-test-introduction',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `<button (click)="onFinishHandler()">Los</button>`,
})
class WalkthroughIntroductionComponent extends BaseView {
  onFinishHandler!: () => void;
}

it('offers the walkthrough until it is answered, if there is one', async () => {
  TestBed.inject(LocalConfigurationService).clear();
  const withoutOffer = TestBed.inject(WalkthroughIntroductionModalService);
  // Nothing is registered yet, so the offer counts as answered although the storage is empty.
  expect(await withoutOffer.checkWalkthroughIntroductionRead()).toBe(true);

  // The test module is fixed once something has been injected, so it has to be reset before the
  // providers can change.
  TestBed.resetTestingModule().configureTestingModule({
    providers: [
      provideTranslateService(),
      provideLazyComponents(WalkthroughRegistryService, {
        // The short form makes the class name the key, as in a module that exports the class.
        WalkthroughIntroductionComponent: async () => ({ WalkthroughIntroductionComponent }),
      }),
    ],
  });
  const fixture = TestBed.createComponent(ModalContainerComponent);
  await fixture.whenStable();
  const service = TestBed.inject(WalkthroughIntroductionModalService);
  expect(await service.checkWalkthroughIntroductionRead()).toBe(false);
  service.showWalkthroughIntroduction();
  service.showWalkthroughIntroduction();
  const buttons = () => fixture.nativeElement.querySelectorAll('button');
  // The introduction is loaded asynchronously, hence the wait. Two buttons would mean that the
  // second call had opened a modal as well.
  await vi.waitFor(() => expect(buttons()).toHaveLength(1));
  buttons()[0].click();
  expect(buttons()).toHaveLength(0);

  // Closing the modal stores nothing, so the answer is saved separately.
  service.saveWalkthroughIntroductionRead(true);
  expect(await service.checkWalkthroughIntroductionRead()).toBe(true);
});
