import { provideTranslateCompiler, provideTranslateService } from '@ngx-translate/core';
import { provideTranslateHttpLoader } from '@ngx-translate/http-loader';
import { IcuTranslateCompiler } from './core/ui/icu-translate.compiler';

export const TRANSLATIONS = provideTranslateService({
  loader: provideTranslateHttpLoader({ prefix: './assets/i18n/', suffix: '.json' }),
  compiler: provideTranslateCompiler(IcuTranslateCompiler),
});
