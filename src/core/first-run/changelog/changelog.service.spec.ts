/*
 * Opens the changelog in a real modal container and clicks through three releases, while the
 * document and the drawings come from stubs. Two simultaneous calls must lead to one modal, and a
 * later call to none, because the first check has already stored the versions. The steps build on
 * each other: each press moves the same modal one release further.
 */
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { of } from 'rxjs';
import { ModalContainerComponent } from '@hb/base-ui/overlays';
import { LocalConfigurationService } from '../../database/local-configuration.service';
import { DocumentService } from '../../storage/document.service';
import { IllustrationLoaderService } from '../../storage/illustration-loader.service';
import type { ChangelogEntry } from './changelog-entry';
import { ChangelogService } from './changelog.service';

/**
 * Each release covers another case. The first has an animation as well as an image, and its only
 * detail is meant for iOS. The second has a detail for every platform but names no picture, and
 * the third has neither type nor details.
 */
const releases: ChangelogEntry[] = [
  {
    type: 'APP',
    version: '2.0',
    title: 'Start',
    animationId: 'film',
    imageId: 'unused',
    details: [{ title: 'nur iPhone', filterOS: 'iOS' }],
  },
  { type: 'GATEWAY', version: '5.1', title: 'Funk', details: [{ title: 'für alle' }] },
  { version: '1', title: 'Neues' },
];

it('shows each new release once, with its picture and details', async () => {
  // The id "film" brings an object without a path, so no img element is expected for it. Any other
  // id brings a path that contains the id, which lets the src attribute tell which drawing was
  // asked for.
  const loadDrawing = vi.fn((id: string) => of(id === 'film' ? {} : { path: `data:,${id}` }));
  TestBed.configureTestingModule({
    providers: [
      provideTranslateService(),
      {
        provide: DocumentService,
        useValue: {
          loadNewestVersionOfDocumentByType: async () => ({ version: '', data: releases }),
        },
      },
      { provide: IllustrationLoaderService, useValue: { loadDrawing } },
    ],
  });
  // Versions left over in the storage would hide releases. Without them the defaults of "0" apply,
  // and all three releases are new.
  TestBed.inject(LocalConfigurationService).clear();
  const fixture = TestBed.createComponent(ModalContainerComponent);
  const layer: HTMLElement = fixture.nativeElement;
  await fixture.whenStable();
  const service = TestBed.inject(ChangelogService);
  // The end of the start and the return to the app may ask at the same time.
  await Promise.all([
    service.openChangelogModalIfNewChanges(),
    service.openChangelogModalIfNewChanges(),
  ]);
  await fixture.whenStable();

  const shown = () => ({
    modals: layer.querySelectorAll('hb-changelog-modal').length,
    title: layer.querySelector('.hbc-list-view-group-main-text')?.textContent,
    opens: layer.querySelector('[aria-disabled]')?.getAttribute('aria-disabled') === 'false',
    image: layer.querySelector('img')?.getAttribute('src'),
    buttons: layer.querySelectorAll('hbc-button').length,
  });
  const press = async (button: string) => {
    layer.querySelector<HTMLButtonElement>(`${button} button`)!.click();
    await fixture.whenStable();
  };
  // The entry does not open, because its iOS detail is dropped where the platform is "unknown".
  expect(shown()).toEqual({
    modals: 1,
    title: 'Start',
    opens: false,
    image: undefined,
    buttons: 2,
  });
  expect(loadDrawing).toHaveBeenCalledWith('film');
  await press('hbc-button');
  expect(shown()).toMatchObject({ title: 'Funk', opens: true, image: 'data:,update-gateway' });
  await new Promise((resolve) => setTimeout(resolve, 500)); // A button takes one press at a time.
  await press('hbc-button');
  // The last release leaves a single button, whose press closes the modal.
  expect(shown()).toMatchObject({ title: 'Neues', image: 'data:,update-smartphone', buttons: 1 });
  await press('hbc-button');
  expect(shown().modals).toBe(0);

  await service.openChangelogModalIfNewChanges();
  expect(shown().modals).toBe(0);
});
