import { DecimalPipe, registerLocaleData } from '@angular/common';
import german from '@angular/common/locales/de';
import { inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import dayjs from 'dayjs';
import 'dayjs/locale/de';
import { NumberUtils } from '@hb/base-ui/util';
import { ENVIRONMENT } from '../settings/environment';

/** What the date library's German lacks. */
const germanCalendar = {
  lastWeek: '[letzten] dddd [um] LT [Uhr]',
  lastDay: '[gestern um] LT [Uhr]',
  sameDay: '[heute um] LT [Uhr]',
  nextDay: '[morgen um] LT [Uhr]',
  nextWeek: 'dddd [um] LT [Uhr]',
  sameElse: 'L',
};

/** Gives texts, numbers and dates the language of the app. The brand's own texts come first. */
export function localize(): void {
  const { brand, defaultLanguage } = inject(ENVIRONMENT);
  const translateService = inject(TranslateService);
  const language = defaultLanguage === 'de_DE' ? 'de' : 'en';
  registerLocaleData(german, 'de');
  Object.assign(dayjs.Ls['de'], { calendar: germanCalendar });
  dayjs.locale(language);
  NumberUtils.setPipe(new DecimalPipe(language));
  translateService.setFallbackLang(defaultLanguage);
  translateService.use(brand);
}
