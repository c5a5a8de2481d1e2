/*
 * Drives the creation page as a user would, by typing and tapping inside a real
 * `NavigationComponent`. Illustrations, the picture selector and the German texts are replaced
 * before the page is pushed, and `placeCreated` records what the page hands over.
 */
import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { TranslateService } from '@ngx-translate/core';
import { of } from 'rxjs';
import { NavigationComponent } from '@hb/base-ui/navigation';
import { IllustrationLoaderService } from '@hb/core/storage';
import { PlaceService } from '@hb/places/data';
import { provideFakeHome } from '@hb/testing';
import {
  PlaceImageSelectorService,
  type PlacePicture,
} from '../picture/place-image-selector.service';
import { PlaceCreationComponent } from './place-creation.component';

describe('PlaceCreationComponent', () => {
  const placeCreated = vi.fn<PlaceCreationComponent['placeCreated']>();
  let fixture: ComponentFixture<NavigationComponent>;
  let page: HTMLElement;
  // Read at the moment of the tap on the picture, so a test sets it before it taps.
  let chosenPicture: PlacePicture;

  beforeEach(async () => {
    TestBed.configureTestingModule({ providers: provideFakeHome() });
    TestBed.inject(IllustrationLoaderService).loadIllustrationById = (id) => of(`${id}.svg`);
    TestBed.inject(PlaceImageSelectorService).selectPicture = (_stack, onImageChange) =>
      onImageChange(chosenPicture);
    // Only one usual name has a text here, so "Küche" is a suggestion while "Hobbyraum" falls back
    // to the living room.
    const texts = { PLACE_CREATION: { ROOM_NAMES: { KITCHEN: 'Küche' } } };
    TestBed.inject(TranslateService).setTranslation('de', texts);
    TestBed.inject(TranslateService).use('de');
    placeCreated.mockReset();
    fixture = TestBed.createComponent(NavigationComponent);
    page = fixture.nativeElement;
    await fixture.componentInstance.pushComponent(PlaceCreationComponent, { placeCreated });
  });

  const enter = async (name: string) => {
    const field = page.querySelector<HTMLInputElement>('input')!;
    field.value = name;
    field.dispatchEvent(new Event('input'));
    field.dispatchEvent(new FocusEvent('blur'));
    await fixture.whenStable();
  };
  const create = () => page.querySelector<HTMLElement>('#create-room')!.click();
  const illustration = () => page.querySelector('img')!.getAttribute('src');

  it('finds a picture for a usual name, and keeps one that the user has chosen', async () => {
    await enter('Küche');
    expect(illustration()).toBe('kitchen.svg');
    await enter('Hobbyraum');
    expect(illustration()).toBe('living-room.svg');

    chosenPicture = { illustrationPath: 'garden.svg' };
    page.querySelector<HTMLElement>('.place-creation__picture')!.click();
    // This name would bring back kitchen.svg if the choice of the user did not come first.
    await enter('Küche');
    expect(illustration()).toBe('garden.svg');
  });

  it('makes one room for two taps, and none without a name', async () => {
    // Blanks are trimmed away, which leaves no name.
    await enter('  ');
    create();
    expect(placeCreated).not.toHaveBeenCalled();
    await enter(' Atelier ');
    create();
    create();
    // The name arrives trimmed. Colour and picture are the defaults, as "Atelier" is no usual
    // name.
    expect(placeCreated).toHaveBeenCalledExactlyOnceWith(
      { label: 'Atelier', things: [] },
      { color: 'room-blue', illustrationPath: 'living-room.svg' },
    );
  });

  it('begins with the room that could not be made', async () => {
    const place = { label: 'Atelier', things: [] };
    const metaInfo = { color: 'room-red', illustrationPath: 'garden.svg' };
    // The page reads the refused room once, while it is built, so the spy has to be there before
    // the push.
    vi.spyOn(TestBed.inject(PlaceService), 'refusedPlace').mockReturnValue({ place, metaInfo });
    await fixture.componentInstance.pushComponent(PlaceCreationComponent, { placeCreated });
    await fixture.whenStable();
    // The page from `beforeEach` still lies below. The last field and the second button belong to
    // the new one.
    expect([...page.querySelectorAll('input')].at(-1)!.value).toBe('Atelier');
    page.querySelectorAll<HTMLElement>('#create-room')[1].click();
    expect(placeCreated).toHaveBeenCalledExactlyOnceWith(place, metaInfo);
  });

  it('names the colours, and marks the one in use', async () => {
    // Opens the colour page, leaves it open and returns the label of the pressed colour. Labels
    // are bare keys, since the texts above hold no colours.
    const inUse = async () => {
      // The field ignores a second tap right after the first.
      await vi.waitFor(() => {
        page.querySelector<HTMLElement>('.hbc-choice-field')!.click();
        expect(page.querySelector('[aria-pressed=true]')).not.toBeNull();
      });
      return page.querySelector('[aria-pressed=true]')!.ariaLabel;
    };
    expect(await inUse()).toBe('CUSTOM_COLORS.COLOR_BLUE');
    page.querySelector<HTMLElement>('[aria-label="CUSTOM_COLORS.COLOR_RED"]')!.click();
    await vi.waitFor(() => expect(page.querySelector('[aria-pressed]')).toBeNull());
    // The colour page has to be gone and the movement over before the field is tapped again.
    await vi.waitFor(() => expect(fixture.componentInstance.animationInProgress()).toBe(false));
    expect(await inUse()).toBe('CUSTOM_COLORS.COLOR_RED');
  });
});
