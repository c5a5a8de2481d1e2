import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, convertToParamMap } from '@angular/router';
import { provideTranslateService, TranslateService } from '@ngx-translate/core';
import { of } from 'rxjs';
import { DocumentService } from '../../storage/document.service';
import { IllustrationLoaderService } from '../../storage/illustration-loader.service';
import { ErrorPageComponent } from './error-page.component';

const texts = {
  ERROR_PAGE: {
    ERROR_KEY: {
      DEFAULT: { TITLE: 'Fehler', TEXT: 'Allgemein' },
      NETWORK: { TITLE: 'Kein Netz', TEXT: 'Prüfen' },
      HALF: { TITLE: 'Ohne Text' },
      IOS_APP_TRANSPARENCY: {
        TITLE: 'Tracking',
        TEXT: 'Aus',
        OPTION_1: { TITLE: 'Wie?', OPTION: 'So' },
        OPTION_2: { TITLE: 'Warum?', OPTION: 'Darum' },
      },
    },
  },
};

it.each([
  [undefined, 'Fehler', 'Allgemein', 0],
  ['NETWORK', 'Kein Netz', 'Prüfen', 0],
  ['network', 'Kein Netz', 'Prüfen', 0],
  ['HALF', 'Fehler', 'Allgemein', 0],
  ['USER_SERVICE_SERVER_ERROR', 'Fehler', 'Allgemein (CODE 2001)', 0],
  ['IOS_APP_TRANSPARENCY', 'Tracking', 'Aus', 2],
  ['ios_app_transparency', 'Tracking', 'Aus', 0],
])('with the key %s speaks of "%s"', async (errorKey, title, text, explanations) => {
  TestBed.configureTestingModule({
    providers: [
      provideTranslateService(),
      {
        provide: DocumentService,
        useValue: { loadNewestVersionOfDocumentByType: async () => null },
      },
      {
        provide: IllustrationLoaderService,
        useValue: {
          loadIllustrationPaths: () => undefined,
          downloadIllustrationById: () => of(null),
        },
      },
      {
        provide: ActivatedRoute,
        useValue: { snapshot: { paramMap: convertToParamMap(errorKey ? { errorKey } : {}) } },
      },
    ],
  });
  const fixture = TestBed.createComponent(ErrorPageComponent);
  const page: HTMLElement = fixture.nativeElement;
  const translateService = TestBed.inject(TranslateService);
  translateService.setTranslation('de_DE', texts);
  translateService.use('de_DE');
  await fixture.whenStable();

  expect(page.querySelector('h1')!.textContent).toBe(title);
  expect(page.querySelector('h1 + p')!.textContent).toBe(text);
  expect(page.querySelectorAll('hbc-list-view-accordion-group')).toHaveLength(explanations);
});
