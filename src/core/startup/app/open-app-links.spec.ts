import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ForeignAccessLoginModalService } from '../foreign-access/foreign-access-login-modal.service';
import { GatewaySetupStep } from '../startup-steps';
import { parkAppLinks } from './app-links';
import { openAppLinks } from './open-app-links';

@Component({
  selector: 'hb-test-app',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
})
class TestAppComponent {
  constructor() {
    openAppLinks();
  }
}

it('opens the last link that came before the app, and each later one', async () => {
  const showForeignAccessLogin = vi.fn();
  const setupUserWithGateway = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      { provide: ForeignAccessLoginModalService, useValue: { showForeignAccessLogin } },
      { provide: GatewaySetupStep, useValue: { setupUserWithGateway } },
    ],
  });
  parkAppLinks();
  window.openAppLink!('hearthbloom://registration');
  window.openAppLink!('hearthbloom://foreign-access');
  await TestBed.createComponent(TestAppComponent).whenStable();
  expect(showForeignAccessLogin).toHaveBeenCalledOnce();
  expect(setupUserWithGateway).not.toHaveBeenCalled();

  window.openAppLink!('hearthbloom://registration/');
  window.openAppLink!('hearthbloom://registration');
  await vi.waitFor(() => expect(setupUserWithGateway).toHaveBeenCalledOnce());
});
