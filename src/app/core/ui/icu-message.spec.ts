import MessageFormat from '@messageformat/core';
import { compileMessage } from './icu-message';
import { IcuTranslateCompiler } from './icu-translate.compiler';

describe('compileMessage', () => {
  it.each([
    ['en', 'No values at all', {}, 'No values at all'],
    ['en', '{ a } and {b}', { a: 1, b: 'x' }, '1 and x'],
    ['en', "It's '{'quoted'}' and '{a}' isn''t {a}", { a: 1 }, "It's {quoted} and {a} isn't 1"],
    ['en', '{n, plural, =0{none} one{# file} other{# files}}', { n: 0 }, 'none'],
    ['en', '{n, plural, one{# file} other{# files}}!', { n: 1200 }, '1,200 files!'],
    ['ru', '{n, plural, one{# день} few{# дня} many{# дней} other{# дня}}', { n: 22 }, '22 дня'],
    ['en', '{s, select, a{first {n}} other{else}}', { s: 'a', n: 2 }, 'first 2'],
    ['en', '{s, select, a{first} other{else}}', { s: 'b' }, 'else'],
  ])('fills in %s: %s', (locale, message, values, expected) => {
    expect(compileMessage(message, locale)(values)).toBe(expected);
  });

  it('says of the app’s texts what the reference library says', () => {
    const { readdirSync, readFileSync } = process.getBuiltinModule('node:fs');
    const texts = readdirSync('src/texts')
      .filter((file) => file.endsWith('.json'))
      .flatMap((file) =>
        Object.entries(JSON.parse(readFileSync(`src/texts/${file}`, 'utf8')) as Record<string, object>)
          .filter(([key]) => !key.startsWith('moment.'))
          .flatMap(([, languages]) => Object.entries(languages) as [string, string][]),
      );
    expect(texts.length).toBeGreaterThan(100);
    for (const [language, text] of texts.filter(([, text]) => text.includes('{'))) {
      const locale = language.slice(0, 2);
      const names = [...text.matchAll(/\{\s*(\w+)\s*[,}]/g)].map(([, name]) => name);
      for (const number of [0, 1, 2, 5, 11, 21]) {
        const values = Object.fromEntries(names.map((name) => [name, number]));
        expect(compileMessage(text, locale)(values)).toBe(new MessageFormat(locale).compile(text)(values));
      }
    }
  });

  it('shows a malformed message, or one without its values, as it stands', () => {
    const error = vi.spyOn(console, 'error').mockReturnValue();
    const show = (text: string) => {
      const compiled = new IcuTranslateCompiler().compile(text, 'ru');
      return typeof compiled === 'string' ? compiled : compiled({});
    };
    for (const text of ['{n, plural, one{x}}', '{n', '{n} left']) expect(show(text)).toBe(text);
    expect(error).toHaveBeenCalledTimes(3);
  });
});
