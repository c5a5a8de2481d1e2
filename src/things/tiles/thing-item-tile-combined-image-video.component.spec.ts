/*
 * Taps through the two tiles of a camera and checks after each step which control is open. Fake
 * controls replace the real ones, each with a word of its own, so the text of the page tells which
 * is shown. The steps build on each other: each starts from the state that the previous one left.
 */
import { Component, inputBinding } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideComponents, ThingItemControlRegistryService } from '@hb/core/registry';
import { StoreService } from '@hb/core/store';
import { provideFakeHome } from '@hb/testing';
import { addThing, createFakeThing, ItemCategory } from '@hb/things/data';
import { ThingItemTileCombinedImageVideoComponent } from './thing-item-tile-combined-image-video.component';

@Component({ template: 'picture' })
class PictureControl {}

@Component({ template: 'movie' })
class MovieControl {}

it('a camera has its picture or its video open, or none', async () => {
  TestBed.configureTestingModule({
    providers: [
      provideFakeHome(),
      provideComponents(ThingItemControlRegistryService, {
        ThingItemControlCameraComponent: PictureControl,
        ThingItemControlVideoComponent: MovieControl,
      }),
    ],
  });
  // The video comes first here, yet the picture is the first tile: the component sets the order,
  // not the thing.
  const camera = createFakeThing([
    [ItemCategory.VIDEO, '/video'],
    [ItemCategory.IMAGE, '/image'],
  ]);
  TestBed.inject(StoreService).dispatch(addThing(camera));
  const fixture = TestBed.createComponent(ThingItemTileCombinedImageVideoComponent, {
    bindings: [inputBinding('tileItemUids', () => Object.keys(camera.items))],
  });
  const page: HTMLElement = fixture.nativeElement;
  // Tiles count from 1, as in CSS. Without a part the tap lands on the tile itself, otherwise on
  // the element inside it.
  const tap = async (tile: number, part = '') => {
    page.querySelector<HTMLElement>(`hb-thing-item-tile:nth-of-type(${tile}) ${part}`)!.click();
    await fixture.whenStable();
  };
  // With no match the result is null rather than an empty array, which the check for a closed
  // camera relies on.
  const open = () => page.innerText.match(/picture|movie/g);

  await fixture.whenStable();
  expect(open()).toEqual(['picture']);
  await tap(2);
  expect(open()).toEqual(['movie']);
  // The toggle must act once. If its click also reached the tile, the picture would open and close
  // again at once.
  await tap(1, '[aria-expanded]');
  expect(open()).toEqual(['picture']);
  await tap(1);
  expect(open()).toBeNull();
  await tap(1, '[aria-expanded]');
  expect(open()).toEqual(['picture']);
});
