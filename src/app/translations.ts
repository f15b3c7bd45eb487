import { IcuTranslateCompiler } from '@app/services/ui/icu-translate.compiler';
import { provideTranslateCompiler, provideTranslateService } from '@ngx-translate/core';
import { provideTranslateHttpLoader } from '@ngx-translate/http-loader';

export const TRANSLATIONS = provideTranslateService({
  loader: provideTranslateHttpLoader({ prefix: './assets/i18n/', suffix: '.json' }),
  compiler: provideTranslateCompiler(IcuTranslateCompiler),
});
