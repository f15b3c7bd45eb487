import { editedRichText, filterRichText, isEmptyRichText } from './rich-text-filter';

describe('Rich text filter', () => {
  it.each([
    ['<p style="text-align: center">A<br /><strong>b</strong></p>', undefined],
    ['<table border="1"><tbody><tr><td colspan="2">1 &lt; 2&nbsp;m</td></tr></tbody></table>', undefined],
    ['<img src="https://files.example.test/a.png" data-original-src="/a.png">', undefined],
    ['<pre class="x"><code class="js">a</code></pre>', undefined],
    ['<table><thead><tr><th>Room</th></tr></thead><tbody><tr><td>4</td></tr></tbody></table><hr>', undefined],
    ['<s>Monday</s> <del>noon</del> 10<sup>5</sup> H<sub>2</sub>O', undefined],
    ['<div class="note"><b>old</b> <i>words</i></div>', '<div><strong>old</strong> <em>words</em></div>'],
    [
      '<h2>Title</h2>see <a href="https://example.test">here</a>',
      '<p>Title</p>see <a href="https://example.test">here</a>',
    ],
    [
      '<div class="ckeditor-spoiler-content" style="display: none">Folded away</div>',
      '<div>Folded away</div>',
    ],
    ['a<script>alert(1)</script>b<svg onload="alert(1)"></svg>', 'ab'],
    ['<img src="x" onerror="alert(1)"><img src="javascript:alert(1)">', '<img src="x"><img>'],
    ['<iframe srcdoc="<script>alert(1)</script>"></iframe>', ''],
  ])('makes of %s', (html, expected = html) => {
    expect(filterRichText(html)).toBe(expected);
  });

  it('costs a text nothing that nobody has changed', () => {
    const given = '<h2>Way in</h2>see <a href="https://example.test">here</a>';
    expect(editedRichText(given, filterRichText(given))).toBe(given);
    expect(editedRichText(given, '<p>Way in</p>see there')).toBe('<p>Way in</p>see there');
  });

  it.each([
    ['<div><br /></div>&nbsp;', true],
    ['', true],
    ['<img src="x">', false],
    ['<p>0</p>', false],
  ])('%s is empty: %s', (html, expected) => {
    expect(isEmptyRichText(html)).toBe(expected);
  });
});
