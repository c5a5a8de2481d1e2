/*
 * Runs the registration form once per table row, with valid entries of which at most one is
 * spoilt. Each row names the messages that must appear. The same list decides whether the button
 * is disabled and whether a click posts an account.
 */
import { inputBinding } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { InputHarness } from '@hb/controls/testing';
import { FakeCommunicationService } from '@hb/core/backend';
import { ENVIRONMENT, localEnvironment } from '@hb/core/settings';
import { provideFakeHome } from '@hb/testing';
import { UserSelfRegistrationFormComponent } from './user-self-registration-form.component';

const rules = 'USER_SELF_REGISTRATION_FORM.VALIDATION';
// Texts that were pasted often end with a blank. In a password, it counts.
const valid = { first: 'Mia', last: 'Berg', mail: 'mia@example.de ', pass: 'zuhause1 ' };

// A row's `typed` replaces single values of `valid`. The blank first name counts as missing,
// 'zuhause' has no digit, and the long password has 48 characters. `later` changes the password
// after its repetition was entered.
it.each([
  { typed: {}, messages: [] },
  { typed: { first: ' ' }, messages: [`${rules}.FIRSTNAME.REQUIRED`] },
  { typed: { mail: 'mia' }, messages: [`${rules}.USERNAME.AGAINST_RULE`] },
  { typed: { pass: 'zuhause' }, messages: [`${rules}.PASSWORD.RULE`] },
  { typed: { pass: `1${'a'.repeat(47)}` }, messages: [`${rules}.PASSWORD.RULE`] },
  { typed: {}, later: 'zuhause2', messages: [`${rules}.PASSWORD_VERIFY.NO_MATCH`] },
])('makes no account while $messages', async ({ typed, later, messages }) => {
  const environment = localEnvironment();
  // A debounce of 10 ms keeps the wait for the messages short.
  const globals = { ...environment.globals, debounceRegistrationInputTimeMs: 10 };
  TestBed.configureTestingModule({
    providers: [provideFakeHome(), { provide: ENVIRONMENT, useValue: { ...environment, globals } }],
  });
  const fixture = TestBed.createComponent(UserSelfRegistrationFormComponent, {
    bindings: [
      inputBinding('gatewayUUID', () => 'gateway'),
      inputBinding('customerID', () => ' HB-123456'),
    ],
  });
  await fixture.whenStable();
  const form: HTMLElement = fixture.nativeElement;
  const fields = [...form.querySelectorAll<HTMLElement>('hbc-input')].map(
    (host) => new InputHarness(host),
  );
  const { first, last, mail, pass } = { ...valid, ...typed };
  const enter = async (...texts: (string | undefined)[]) => {
    // Texts go to the inputs by position, and undefined skips one. The third is the customer id,
    // which is given and not typed.
    texts.forEach((text, position) => text !== undefined && fields[position].enter(text));
    await fixture.whenStable();
  };
  await enter(first, last, undefined, mail, pass, pass);
  // Only the password changes here, yet the message is due at the repetition, whose check has to
  // run again.
  if (later) await enter(undefined, undefined, undefined, undefined, later);

  const button = form.querySelector<HTMLButtonElement>('hb-step-button button')!;
  await vi.waitFor(() => {
    expect(fields.flatMap((field) => field.messages)).toEqual(messages);
    expect(button.disabled).toBe(messages.length > 0);
  });
  button.click();
  const { calls } = TestBed.inject(FakeCommunicationService);
  const accounts = calls.filter(({ call }) => call.startsWith('POST'));
  const account = { customerId: 'HB-123456', username: 'mia@example.de', password: 'zuhause1 ' };
  // An empty array matches no calls at all, so a row with messages also proves that the click sent
  // nothing.
  expect(accounts).toMatchObject(messages.length ? [] : [{ payload: account }]);
});
