import { afterNextRender, DestroyRef, Directive, ElementRef, inject } from '@angular/core';

const HIGHLIGHTED = 'highlited';
const FRESH_SNIPPETS = `pre.ckeditor-codesnippet code:not(.${HIGHLIGHTED})`;

/** In characters. The colours of a longer snippet would stop the app for seconds. */
const LONGEST = 10_000;

/** Colours the code in the rich text that the server sends, also in what comes later. */
@Directive({ selector: '[appHighlightCodeSnippetsDirective]' })
export class HighlightContentDirective {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  constructor() {
    const observer = new MutationObserver(() => void this.highlight());
    inject(DestroyRef).onDestroy(() => observer.disconnect());
    afterNextRender(() => {
      void this.highlight();
      observer.observe(this.host, { childList: true, subtree: true, characterData: true });
    });
  }

  private async highlight(): Promise<void> {
    const snippets = Array.from(this.host.querySelectorAll<HTMLElement>(FRESH_SNIPPETS));
    if (!snippets.length) return;
    // Marked before the wait: colouring is a change of the host too, and must not be answered with another.
    for (const snippet of snippets) snippet.classList.add(HIGHLIGHTED);
    const { highlightCode } = await import('./code-highlighter');
    snippets.filter(({ textContent }) => textContent.length <= LONGEST).forEach(highlightCode);
  }
}
