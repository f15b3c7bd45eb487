import { HighlitedTextPipe } from './highlited-text.pipe';

it.each([
  ['Anna Belova', 'an', '<strong>An</strong>na Belova'],
  ['Anna (office) [1]', '(OFF', 'Anna <strong>(off</strong>ice) [1]'],
  ['Anna', '.', 'Anna'],
  ['<b> & Co', '& ', '&lt;b&gt; <strong>&amp; </strong>Co'],
  ['<b>', '', '&lt;b&gt;'],
])('marks in "%s" what "%s" finds', (text, search, html) => {
  expect(new HighlitedTextPipe().transform(text, search)).toBe(html);
});
