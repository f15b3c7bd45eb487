import { sanitizedHtml } from './sanitize-html';

describe('HTML from outside', () => {
  it.each([
    ['a script', '<p>a</p><script>steal()</script>', '<p>a</p>'],
    ['an event handler', '<img src="/a.png" onerror="steal()">', '<img src="/a.png">'],
    ['a handler hidden from simple filters', '<p/onclick=steal()>a', '<p>a</p>'],
    ['a link that runs', '<a href="java&#10;script:steal()">a</a>', '<a>a</a>'],
    ['a link to a page in a text', '<a href="data:text/html,<script>steal()</script>">a</a>', '<a>a</a>'],
    ['a link to the files of the phone', '<a href="file:///data/user.db">a</a>', '<a>a</a>'],
    ['a frame', '<iframe src="https://evil.test"></iframe>a', 'a'],
    ['an object', '<object data="https://evil.test"></object><embed src="https://evil.test">a', 'a'],
    ['a script in a drawing', '<svg><a xlink:href="javascript:steal()"><text>a</text></a></svg>', ''],
    [
      'markup that changes when it is read twice',
      '<math><mtext><table><mglyph><style><img onerror=steal()>',
      '',
    ],
    ['a login form', '<form action="https://evil.test">Password</form>', 'Password'],
    ['a style sheet for the whole app', '<style>ion-app { display: none }</style>a', 'a'],
    ['another base for all addresses', '<base href="https://evil.test/">a', 'a'],
    [
      'a cover over the screen',
      '<p style="position: fixed; color: red">a</p>',
      '<p style="color: red;">a</p>',
    ],
    [
      'a page above all others',
      '<button popovertarget="x" commandfor="x" command="show-popover">a</button><p popover id="x">b</p>',
      '<button>a</button><p id="x">b</p>',
    ],
    ['a page of the app', '<div class="note ion-page swiper-slide">a</div>', '<div class="note">a</div>'],
    [
      'a link that lies over the line before it',
      '<a style="display: block; margin: -99px 0 4px">a</a>',
      '<a style="display: block; margin-right: 0px; margin-bottom: 4px; margin-left: 0px;">a</a>',
    ],
    ['a tap on a control of the app', '<label for="done">a</label>', '<label>a</label>'],
    ['a link that leaves the app', '<a download href="/a">a</a>', '<a href="/a">a</a>'],
    [
      'pictures that nobody measures',
      '<video poster="/a"></video><img srcset="/a 1x"><input type="image" src="/a"><td background="/a">',
      '<video></video><img><input type="image">',
    ],
    [
      'a picture in a style',
      '<p style="color: red; --a: u\\72l(/a); background-image: url(/a); list-style-image: url(/a)">a</p>',
      '<p style="color: red;">a</p>',
    ],
    ['shadows', '<p style="color: red; text-shadow: 0 0 200px red">a</p>', '<p style="color: red;">a</p>'],
    [
      'cells that are thousands wide and high',
      '<table><colgroup><col span="900"></colgroup><tbody><tr><td colspan="1000x" rowspan="0">a</td></tr></tbody></table>',
      '<table><colgroup><col></colgroup><tbody><tr><td colspan="50">a</td></tr></tbody></table>',
    ],
    ['a noise', '<audio autoplay="" src="/a.mp3"></audio>', '<audio src="/a.mp3"></audio>'],
    ['the back door of a new window', '<a target="_blank">a</a>', '<a target="_blank" rel="noopener">a</a>'],
  ])('loses %s', (_, html, clean) => {
    expect(sanitizedHtml(html)).toBe(clean);
  });

  it.each([
    '<div class="ckeditor-spoiler"><div class="ckeditor-spoiler-content" style="display: none;">a</div></div>',
    '<a href="#step-2">Step 2</a><h3 id="step-2">Step 2</h3>',
    '<span class="mention" data-mention="@Anna" data-user-id="4">Anna</span>',
    '<img src="blob:https://app.test/5f" data-original-src="https://a.test/1.png" alt="Pump" width="300">',
    '<img src="capacitor://localhost/_capacitor_file_/1.png"><img src="data:image/png;base64,AAAA">',
    '<a href="mailto:anna@a.test">e-mail</a> <a href="tel:+79990000000">phone</a> <a href="/issues/5">ticket</a>',
    '<table border="1"><tbody><tr><td colspan="2" style="background-color: red;">a</td></tr></tbody></table>',
    '<pre><code class="language-sql">select 1 &lt; 2</code></pre><ul><li><input type="checkbox" checked=""></li></ul>',
  ])('keeps %s', (html) => {
    expect(sanitizedHtml(html)).toBe(html);
  });
});
