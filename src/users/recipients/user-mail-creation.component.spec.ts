/*
 * Plays a lost answer from start to end: the first press sends the address but gets no success,
 * and the second finds it on the server and closes the page. What counts is that only one POST
 * goes out over both presses.
 */
import { TestBed } from '@angular/core/testing';
import { FakeCommunicationService } from '@hb/core/backend';
import { provideFakeHome } from '@hb/testing';
import { UserMailCreationComponent } from './user-mail-creation.component';

const RECIPIENTS = '/notification-service/api/v1/recipients/';

it('adds an address once, also when the answer to the first try got lost', async () => {
  TestBed.configureTestingModule({ providers: [provideFakeHome()] });
  const backend = TestBed.inject(FakeCommunicationService);
  const fixture = TestBed.createComponent(UserMailCreationComponent);
  const close = vi.fn();
  const onTried = vi.fn();
  // Both are plain fields and not signal inputs, so they can be assigned directly. `close` stands
  // in for the modal that the page closes at the end.
  Object.assign(fixture.componentInstance, { onTried, parentModal: { close } });
  await fixture.whenStable();
  const additions = () => backend.calls.filter(({ call }) => call.startsWith('POST'));
  // The button is disabled until the typed text has been checked, and that check is debounced.
  const press = async () => {
    const button = fixture.nativeElement.querySelector('hb-step-button button');
    await vi.waitFor(() => expect(button.disabled).toBe(false));
    button.click();
  };

  backend.answers[`GET ${RECIPIENTS}`] = { content: [] };
  const field = fixture.nativeElement.querySelector('input');
  field.value = 'oma@example.org';
  field.dispatchEvent(new Event('input'));
  await press();
  await vi.waitFor(() => expect(onTried).toHaveBeenCalledOnce());
  expect(additions()).toHaveLength(1);

  // From now on the server knows the address, as if the first POST had worked.
  backend.answers[`GET ${RECIPIENTS}`] = { content: [{ uuid: 'm', address: 'oma@example.org' }] };
  // No faster than a person, for a button ignores a second press right after the first.
  await new Promise((resolve) => setTimeout(resolve, 600));
  await press();
  await vi.waitFor(() => expect(close).toHaveBeenCalledOnce());
  expect(onTried).toHaveBeenCalledTimes(2);
  const payload = { label: 'oma@example.org', channel: 'EMAIL', address: 'oma@example.org' };
  expect(additions()).toEqual([{ call: `POST ${RECIPIENTS}`, payload }]);
});
