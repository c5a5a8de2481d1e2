/*
 * Tests three kinds of wizard fields through their rendered elements: the text, the list of
 * choices and the list of networks. A shared helper creates the field, records its reports to the
 * page and the actions it sends, and waits for the first render. The tests then type or tap and
 * compare both records, so the order in which actions are sent is checked as well. Answers of the
 * gateway come from a fake that is filled before the field is created.
 */
import type { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Subject } from 'rxjs';
import { FakeCommunicationService } from '@hb/core/backend';
import {
  BindingRequestType,
  type ThingWizardAction,
  ThingWizardActionService,
  wizardServices,
} from '@hb/pairing/data';
import { provideFakeHome } from '@hb/testing';
import type { ThingWizardInputBaseComponent } from './thing-wizard-input-base.component';
import { ThingWizardInputEnumListComponent } from './thing-wizard-input-enum-list.component';
import { ThingWizardInputTextComponent } from './thing-wizard-input-text.component';
import { ThingWizardInputWifiListComponent } from './thing-wizard-input-wifi-list.component';

/** An input on a page, what it reports there, and what it tells the wizard. */
async function show(type: Type<ThingWizardInputBaseComponent>, inputs: Record<string, unknown>) {
  const sent: ThingWizardAction[] = [];
  // Subscribed before the component exists, so that actions sent while it starts are recorded too.
  TestBed.inject(ThingWizardActionService)
    .getThingWizardAction()
    .subscribe((action) => sent.push(action));
  const fixture = TestBed.createComponent(type);
  fixture.componentRef.setInput('inputId', 'answer');
  // Comes after the default `inputId`, so a test can replace that as well. The values are set
  // before the first render, and `ngOnInit` already sees them.
  for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
  const reports: boolean[] = [];
  fixture.componentInstance.onValidChanges.subscribe(({ isValid }) => reports.push(isValid));
  // Once this resolves, the first render is over, and `reports` holds what the field says without
  // any input.
  await fixture.whenStable();
  const element = fixture.nativeElement as HTMLElement;
  return { element, fixture, reports, sent };
}

// The wizard's services are provided for the whole test, so the helper and the component share one
// action service.
beforeEach(() => {
  TestBed.configureTestingModule({ providers: [provideFakeHome(), wizardServices] });
});

describe('a text', () => {
  // Each row holds a name, the inputs of the component, the texts typed into the fields in order,
  // and whether the result is valid. "12345" fails because the pattern is anchored at both ends
  // and allows four digits, while "ab1234cd" passes an unanchored one.
  it.each([
    ['nothing', {}, [], false],
    ['nothing where that is enough', { minLength: 0 }, [], true],
    ['too little', { minLength: 3 }, ['ab'], false],
    ['something else', { validation: '^[0-9]{4}$' }, ['12345'], false],
    ['what is asked for, somewhere', { validation: '[0-9]{4}' }, ['ab1234cd'], true],
    ['a text, though the check is defective', { validation: '[' }, ['ab'], true],
    ['the same twice', { confirm: true }, ['abc', 'abc'], true],
    ['two texts', { confirm: true }, ['abc', 'abd'], false],
    ['the second one missing', { confirm: true }, ['abc'], false],
  ])('%s', async (_, inputs, texts, isValid) => {
    const { element, fixture, reports, sent } = await show(ThingWizardInputTextComponent, inputs);
    const fields = element.querySelectorAll('input');
    for (const [index, text] of texts.entries()) {
      fields[index].value = text;
      fields[index].dispatchEvent(new Event('input'));
      // Lets the field take in each text before the next one is typed, as with a user who fills
      // one field after the other.
      await fixture.whenStable();
    }
    expect(reports.at(-1)).toBe(isValid);
    // The fallback is for the row that types nothing and is still valid: an empty text is saved
    // there.
    const saved = { type: 'saveVariable', params: { key: 'answer', value: texts[0] ?? '' } };
    // For an invalid row the last action has to be undefined, which means that nothing was saved
    // at any point, not even after the first of two texts.
    expect(sent.at(-1)).toEqual(isValid ? saved : undefined);
  });
});

it('a button of the page goes on with what the marked choice leads to', async () => {
  const buttons = new Subject<string>();
  const action = { type: 'navigateTo', params: 3 };
  const entries = [
    { id: 'a', label: 'A' },
    { id: 'b', label: 'B', action },
  ];
  const { element, reports, sent } = await show(ThingWizardInputEnumListComponent, {
    entries,
    inputValueActionSubject: buttons,
  });
  // A choice is open until somebody taps, and the field reports nothing before that.
  expect(reports).toEqual([]);
  element.querySelectorAll<HTMLElement>('hbc-list-view-content-item')[1].click();
  // The id of another field must not run the action, so the saved variable is still the only thing
  // sent.
  buttons.next('another');
  expect(sent).toEqual([{ type: 'saveVariable', params: { key: 'answer', value: 'b' } }]);
  // This is the field's own `inputId`, and now the action of entry "b" follows. The press adds no
  // second report.
  buttons.next('answer');
  expect([sent.at(-1), reports]).toEqual([action, [true]]);
});

describe('the networks that a device sees', () => {
  it('show the strongest first, and a tap goes on with the whole network', async () => {
    // The signals mix texts and a number, and the order is neither rising nor falling, so only
    // sorting by value gives 80, 51, 20.
    const content = [
      { ssid: 'Keller', signal: '20' },
      { ssid: 'Flur', signal: 80, encryption: 'AES' },
      { ssid: 'Bad', signal: '51' },
    ];
    TestBed.inject(FakeCommunicationService).results[BindingRequestType.GET_WIFI_LIST] = {
      content,
    };
    const onItemChosenAction = { type: 'navigateTo', params: 2 };
    const { element, sent } = await show(ThingWizardInputWifiListComponent, { onItemChosenAction });
    const rows = [...element.querySelectorAll<HTMLElement>('hbc-list-view-content-item')];
    expect(rows.map((row) => row.textContent.trim())).toEqual(['Flur', 'Bad', 'Keller']);
    rows[0].click();
    // `content[1]` is "Flur", the first row after sorting. Its encryption has to be part of the
    // saved value.
    const saved = { type: 'saveVariable', params: { key: 'answer', value: content[1] } };
    expect(sent).toEqual([saved, onItemChosenAction]);
  });

  // An empty list, content that is no list, no content and no answer at all count as "none found"
  // and not as a failure. The page may go on in each case.
  it.each([{ content: [] }, { content: 'none' }, {}, null])('%o is none', async (result) => {
    TestBed.inject(FakeCommunicationService).results[BindingRequestType.GET_WIFI_LIST] = result;
    const { element, reports } = await show(ThingWizardInputWifiListComponent, {});
    expect(element.textContent).toContain('NO_WIFIS_FOUND');
    expect(reports).toEqual([true]);
  });

  it('are asked for again when nobody knows whether there are any', async () => {
    const backend = TestBed.inject(FakeCommunicationService);
    // A refused request is the case that shows the failure and its button, unlike an answer
    // without networks.
    backend.refused.add(BindingRequestType.GET_WIFI_LIST);
    const { element } = await show(ThingWizardInputWifiListComponent, {});
    expect(element.textContent).toContain('MESSAGE_FAILED');
    backend.refused.clear();
    backend.results[BindingRequestType.GET_WIFI_LIST] = { content: [{ ssid: 'Flur' }] };
    element.querySelector('button')!.click();
    // The click starts a new request, and its result is rendered later, so the text is awaited.
    await vi.waitFor(() => expect(element.textContent).toContain('Flur'));
  });
});
