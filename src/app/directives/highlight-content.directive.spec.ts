import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { HighlightContentDirective } from './highlight-content.directive';

const snippet = (code: string, type = '') =>
  `<pre class="ckeditor-codesnippet"><code class="${type}">${code}</code></pre>`;

@Component({
  imports: [HighlightContentDirective],
  template: `<div appHighlightCodeSnippetsDirective [innerHTML]="html()"></div>`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
class CommentComponent {
  readonly html = signal(
    snippet('select 1<br>from a', 'sql') +
      snippet('done', 'highlited') +
      snippet('select 2;'.repeat(2000), 'sql'),
  );
}

it('colours each code snippet once, also those that come later, but no endless one', async () => {
  const fixture = TestBed.createComponent(CommentComponent);
  await fixture.whenStable();
  const host = fixture.nativeElement as HTMLElement;
  const coloured = () => [...host.querySelectorAll('code:has(span)')].map(({ textContent }) => textContent);
  await vi.waitUntil(() => coloured().length, { timeout: 4000 });
  expect(coloured()).toEqual(['select 1\nfrom a']);

  fixture.componentInstance.html.set(snippet('var x = 1;', 'language-javascript'));
  await vi.waitUntil(() => coloured()[0]?.startsWith('var'));
  expect(host.querySelector('.hljs-keyword')?.innerHTML).toBe('var');
});
