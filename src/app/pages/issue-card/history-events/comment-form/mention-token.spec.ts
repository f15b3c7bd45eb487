import { openMention } from './mention-token';

describe('A mention at the end of a text', () => {
  it.each([
    ['Hello @', ''],
    ['Hello @Iva', 'Iva'],
    ['@anna and @иван', 'иван'],
    ['ab@cd7', 'cd7'],
    ['Hello @Iva ', null],
    ['Hello @Iva.', null],
    // The server's names are searched without this letter.
    ['@пё', null],
    ['Hello', null],
  ])('in %j is %j', (text, mention) => expect(openMention(text)).toBe(mention));
});
