import { Injectable } from '@angular/core';
import {
  type InterpolatableTranslationObject,
  type InterpolateFunction,
  TranslateCompiler,
  type TranslationObject,
} from '@ngx-translate/core';
import { compileMessage } from './icu-message';

/**
 * Lets texts be ICU messages. Each text is compiled when it is first shown, so that the start of the app doesn't wait
 * for all of them.
 */
@Injectable()
export class IcuTranslateCompiler extends TranslateCompiler {
  compile(text: string, language: string): string | InterpolateFunction {
    if (!/[{']/.test(text)) return text;

    let message: ReturnType<typeof compileMessage> | undefined;
    return (values) => {
      try {
        message ??= compileMessage(text, language.slice(0, 2));
        return message(values);
      } catch (error) {
        console.error(error);
        return text;
      }
    };
  }

  compileTranslations(texts: TranslationObject, language: string): InterpolatableTranslationObject {
    const compiled = Object.entries(texts).map(([key, text]) => [
      key,
      typeof text === 'string'
        ? this.compile(text, language)
        : this.compileTranslations(text as TranslationObject, language),
    ]);
    return Object.fromEntries(compiled) as InterpolatableTranslationObject;
  }
}
