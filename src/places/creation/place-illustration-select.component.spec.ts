/*
 * Checks that the illustration page gives each picture a name of its own, and leaves out one that
 * cannot be loaded.
 */
import { TestBed } from '@angular/core/testing';
import { of } from 'rxjs';
import { NavigationComponent } from '@hb/base-ui/navigation';
import { IllustrationLoaderService } from '@hb/core/storage';
import { placeIllustrationIds } from '@hb/places/data';
import { provideFakeHome, useGermanTexts } from '@hb/testing';
import { PlaceIllustrationSelectComponent } from './place-illustration-select.component';

it('names every picture for those who cannot see it', async () => {
  TestBed.configureTestingModule({ providers: provideFakeHome() });
  useGermanTexts();
  // The basement is second in the list, so without it the bathroom moves up to index 1.
  TestBed.inject(IllustrationLoaderService).loadIllustrationById = (id) =>
    of(id === 'basement' ? null : `${id}.svg`);
  const fixture = TestBed.createComponent(NavigationComponent);
  await fixture.componentInstance.pushComponent(PlaceIllustrationSelectComponent);
  await fixture.whenStable();
  const pictures = [...(fixture.nativeElement as HTMLElement).querySelectorAll('img')];
  const names = pictures.map(({ alt }) => alt);
  expect(pictures[1].src).toMatch(/bathroom.svg$/);
  expect(names.slice(0, 2)).toEqual(['Wohnzimmer', 'Bad']);
  // Of the 17 ids 16 remain, and a name used twice would make the set smaller.
  expect(new Set(names).size).toBe(placeIllustrationIds.length - 1);
  // A missing text would show up as its key.
  expect(names.join()).not.toContain('PLACE_CREATION');
});
