/*
 * Checks that the payment entry shows for a web address from the backend, but neither for a script
 * address nor for none.
 */
import { TestBed } from '@angular/core/testing';
import { FakeCommunicationService } from '@hb/core/backend';
import { StoreService } from '@hb/core/store';
import { provideFakeHome } from '@hb/testing';
import { ProfileDataComponent } from './profile-data.component';

it.each([
  ['https://pay.example/u1', true],
  ['javascript:alert(1)', false],
  [null, false],
])('with the payment address %s, payments show: %s', async (content, isShown) => {
  TestBed.configureTestingModule({ providers: [provideFakeHome()] });
  const path = 'GET /user-service/api/v1/users/u1/payment-management-url';
  TestBed.inject(FakeCommunicationService).answers[path] = { content };
  // The component asks for the address of the user in the store, so the id here has to match the
  // one in the path above.
  TestBed.inject(StoreService).dispatch({
    type: 'GET_USER_INFO_FINISHED',
    payload: { uuid: 'u1' },
  });
  const fixture = TestBed.createComponent(ProfileDataComponent);
  await fixture.whenStable();
  expect(fixture.nativeElement.textContent.includes('PROFILE_DATA.PAYMENT')).toBe(isShown);
});
