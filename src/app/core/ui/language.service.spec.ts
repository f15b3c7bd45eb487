import { TestBed } from '@angular/core/testing';
import { SettingsModel } from '@app/core/settings/settings.model';
import { moment } from '@kit/dates/moment';
import { provideTranslateService, TranslateLoader, TranslateService } from '@ngx-translate/core';
import { of, Subject } from 'rxjs';
import { LanguageService } from './language.service';

const TEXTS: Record<string, object> = {
  en: { ticket: 'Ticket', moment: { calendar: { sameDay: '[Today] HH:mm' } } },
  ru: { ticket: 'Заявка', client: 'Клиент', moment: { calendar: { sameDay: '[Сегодня] HH:mm' } } },
  'ru-retail': { client: 'Магазин' },
};

describe('LanguageService', () => {
  let settings: Record<string, string>;
  let service: LanguageService;
  let slow: Record<string, Subject<object>>;

  beforeEach(() => {
    slow = {};
    const loader = { getTranslation: (language: string) => slow[language] ?? of(TEXTS[language] ?? {}) };
    TestBed.configureTestingModule({
      providers: [
        provideTranslateService({ loader: { provide: TranslateLoader, useValue: loader } }),
        { provide: SettingsModel, useValue: { getSetting: (name: string) => settings[name] } },
      ],
    });
    service = TestBed.inject(LanguageService);
  });

  it.each([
    ['ru', 'ru', 1],
    ['retail_ru', 'ru', 1],
    ['es', 'es', 0],
    ['ru-retail', 'en', 0],
    ['de', 'en', 0],
    [undefined, 'en', 0],
  ])('takes %s for %s', (code, language, firstDayOfWeek) => {
    service.setAppLanguage(code);
    expect([service.getAppLanguage(), service.getFirstDayOfWeek()]).toEqual([language, firstDayOfWeek]);
    expect(document.documentElement.lang).toBe(language);
  });

  it('lets an account’s dialect win over its language, and fills the dialect up from Russian', () => {
    const translate = TestBed.inject(TranslateService);
    settings = { locale: 'en', industry_locale: 'retail_ru' };
    service.setAppLanguageFromAccount();
    expect([translate.instant('client'), translate.instant('ticket')]).toEqual(['Магазин', 'Заявка']);
    expect(moment().hour(7).minute(5).calendar()).toBe('Сегодня 07:05');

    settings = { locale: 'en', industry_locale: 'unknown' };
    service.setAppLanguageFromAccount();
    expect(translate.instant('ticket')).toBe('Ticket');
    expect(moment().hour(7).minute(5).calendar()).toBe('Today 07:05');
  });

  it('writes dates as before until the texts of the language have come', () => {
    slow = { en: new Subject(), ru: new Subject() };
    service.setAppLanguage('en');
    service.setAppLanguage('ru');
    const now = moment().locale('ru').hour(7).minute(5);
    const before = now.calendar();
    slow['en'].next(TEXTS['en']);
    slow['en'].complete();
    expect(now.calendar()).toBe(before);
  });
});
