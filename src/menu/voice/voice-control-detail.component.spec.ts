/*
 * Renders the voice name page against a fake home and drives its field and button as a user would.
 * The shared set-up puts two switches into the store, binds the page to 'lamp' and hands back the
 * button, a harness for the field and helpers that read the hints and the saved entry. The first
 * test covers reports that arrive before and during writing, the second covers saving.
 */
import { inputBinding } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ModalContainerComponent } from '@hb/base-ui/overlays';
import { InputHarness } from '@hb/controls/testing';
import { StoreService } from '@hb/core/store';
import { provideFakeHome } from '@hb/testing';
import { addThing, createFakeThing, ItemCategory, ThingMetaInfoService } from '@hb/things/data';
import { VoiceControlDetailComponent } from './voice-control-detail.component';

describe('VoiceControlDetailComponent', () => {
  async function create() {
    TestBed.configureTestingModule({ providers: [provideFakeHome()] });
    await TestBed.createComponent(ModalContainerComponent).whenStable();
    const report = (uid: string, label: string, isOn = false) =>
      TestBed.inject(StoreService).dispatch(
        addThing(createFakeThing([[ItemCategory.SWITCH, isOn]], { uid, label })),
      );
    report('lamp', 'Lampe');
    report('radio', 'Radio');
    const fixture = TestBed.createComponent(VoiceControlDetailComponent, {
      bindings: [inputBinding('thingUid', () => 'lamp')],
    });
    await fixture.whenStable();
    const page: HTMLElement = fixture.nativeElement;
    const metaInfoService = TestBed.inject(ThingMetaInfoService);
    const button = page.querySelector<HTMLButtonElement>('hbc-button button')!;
    return {
      button,
      field: new InputHarness(page.querySelector('hbc-input')!),
      fixture,
      // The paragraphs are expected to hold bare translation keys:
      // 'VOICE_CONTROL.DETAIL.DUPLICATION_HINT' is cut to 'DUPLICATION_HINT', the part after the
      // last dot.
      hints: () =>
        [...page.querySelectorAll('p')].map((hint) => hint.textContent.split('.').at(-1)),
      metaInfoService,
      report,
      whenChecked: () => vi.waitFor(() => expect(button.disabled).toBe(false), 2000),
      saved: () => metaInfoService.getMetaInfo('lamp'),
    };
  }

  it('shows a new name of the thing, but not in place of what the user writes', async () => {
    const { field, fixture, report } = await create();
    report('lamp', 'Leselampe');
    await fixture.whenStable();
    expect(field.text).toBe('Leselampe');
    field.enter('Lic');
    // This report changes the state alone, the next one the label. Neither changes thingUid, so
    // the draft 'Lic' stays.
    report('lamp', 'Leselampe', true);
    report('lamp', 'Stehlampe');
    await fixture.whenStable();
    expect(field.text).toBe('Lic');
  });

  it('saves what the field holds, into the newest entry', async () => {
    const { button, field, fixture, hints, metaInfoService, saved, whenChecked } = await create();
    field.enter('Licht');
    await whenChecked();
    void metaInfoService.changeMetaInfo('lamp', { icon: 'custom_sun' });

    field.enter('Radio ');
    // Clicked without a pause: persistVoiceName trims 'Radio ' to 'Radio', finds it taken by the
    // other thing and brings up the hint itself.
    button.click();
    await fixture.whenStable();
    expect(hints()).toEqual(['DUPLICATION_HINT']);
    expect(saved()).not.toHaveProperty('voiceName');

    field.enter('Licht');
    await whenChecked();
    field.enter('Licht 2');
    await new Promise((resolve) => setTimeout(resolve, 500)); // A button takes one press at a time.
    button.click();
    // The icon was changed after the page had opened, so saving the name must not write back an
    // older entry.
    expect(saved()).toMatchObject({ icon: 'custom_sun', voiceName: 'Licht 2' });
  });
});
