import { afterNextRender, DestroyRef, Directive, ElementRef, inject } from '@angular/core';

const HIGHLIGHTED = 'highlited';
const FRESH_SNIPPETS = `pre.ckeditor-codesnippet code:not(.${HIGHLIGHTED})`;

/** In characters. Colouring a longer snippet would freeze the app for seconds. */
const LONGEST = 10_000;

/** Colours code in rich text from the server, also in text that comes later. */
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
    // Marked before waiting: colouring changes the host too, and must not start this again.
    for (const snippet of snippets) snippet.classList.add(HIGHLIGHTED);
    const { highlightCode } = await import('./code-highlighter');
    snippets.filter(({ textContent }) => textContent.length <= LONGEST).forEach(highlightCode);
  }
}
