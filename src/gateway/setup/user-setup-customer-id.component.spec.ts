/*
 * Checks which notice the customer id page shows after a failed request. A refusal blames the
 * number, while a missing answer must not.
 */
import { inputBinding } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Logger } from '@hb/base-ui/util';
import { InputHarness } from '@hb/controls/testing';
import { HttpStatus } from '@hb/core/backend';
import { GatewaySetupService } from '@hb/gateway/data';
import { provideFakeHome } from '@hb/testing';
import { UserSetupCustomerIdComponent } from './user-setup-customer-id.component';

it.each([
  [HttpStatus.NOT_FOUND, 'USER_SETUP_CUSTOMER_ID.ERROR_NOTICE'],
  [HttpStatus.UNKNOWN, 'GATEWAY_SETUP.NO_ANSWER'],
])('doubts the number only when it is refused: code %i', async (code, notice) => {
  // `fail` logs each error, which would clutter the output of a test that fails on purpose.
  vi.spyOn(Logger, 'log').mockReturnValue();
  TestBed.configureTestingModule({ providers: [provideFakeHome()] });
  // The rejection carries just a code, which is what the page has to tell the two cases apart by.
  vi.spyOn(TestBed.inject(GatewaySetupService), 'validateCustomerID').mockRejectedValue({ code });
  const fixture = TestBed.createComponent(UserSetupCustomerIdComponent, {
    bindings: [inputBinding('gatewayUUID', () => 'gateway')],
  });
  await fixture.whenStable();
  const page: HTMLElement = fixture.nativeElement;
  new InputHarness(page.querySelector('hbc-input')!).enter('HB-123456');
  const button = page.querySelector('button')!;
  // The entry is checked after a debounce, so the button is not enabled at once.
  await vi.waitFor(() => expect(button.disabled).toBe(false));
  button.click();
  await vi.waitFor(() => expect(page.querySelector('[role=alert]')?.textContent).toBe(notice));
});
