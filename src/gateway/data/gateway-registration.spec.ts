/*
 * Pins down two text rules of the registration: how a typed phone number becomes plain digits, and
 * which texts have the form of a customer id.
 */
import { TestBed } from '@angular/core/testing';
import { provideFakeHome } from '@hb/testing';
import { formatPhoneNumberText } from './gateway-registration';
import { UserSelfRegistrationService } from './user-self-registration.service';

// Blanks go before the prefix is looked at: '0 0 4 9 170 1234567' becomes '00491701234567', counts
// as international and loses its zeros.
it.each([
  ['0170 1234567', '491701234567'],
  ['1701234567', '491701234567'],
  ['+49 170 1234567', '491701234567'],
  ['0 0 4 9 170 1234567', '491701234567'],
  ['+43 660 123', '43660123'],
])('sends the phone number %s as %s', (typed, sent) => {
  expect(formatPhoneNumberText(typed)).toBe(sent);
});

// Patterns must match the whole text, with case.
it.each([
  ['HB-123456', true],
  ['HB-1234567', false],
  ['HR-1234-aB3456', true],
  [' HR-1234-aB3456', false],
  ['hr-1234-aB3456', false],
  ['hearth-a1b2-C3D4', true],
  ['HEARTH-a1b2-C3D4', false],
  ['', false],
])('takes "%s" for a customer id: %s', (text, isCustomerId) => {
  TestBed.configureTestingModule({ providers: [provideFakeHome()] });
  const service = TestBed.inject(UserSelfRegistrationService);
  expect(service.checkCustomerIDPattern(text)).toBe(isCustomerId);
});
