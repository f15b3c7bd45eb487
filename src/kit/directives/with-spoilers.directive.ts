import { Directive, output } from '@angular/core';

const SPOILER = '.ckeditor-spoiler';

/** Opens and closes spoilers in rich text from the server. */
@Directive({
  selector: '[withSpoilers]',
  host: { '(click)': 'onClick($event.target)', '(keydown.enter)': 'onClick($event.target)' },
})
export class WithSpoilersDirective {
  readonly spoilerToggled = output();

  protected onClick(target: EventTarget | null): void {
    const title = (target as Element).closest(`${SPOILER}-title`);
    const toggle = title?.querySelector(`${SPOILER}-toggle`);
    toggle?.classList.toggle('ckeditor-spoiler-show-icon');
    toggle?.classList.toggle('ckeditor-spoiler-hide-icon');
    const content = title?.parentElement?.querySelector<HTMLElement>(`${SPOILER}-content`);
    if (!content) return;
    content.style.display = content.style.display === 'none' ? 'block' : 'none';
    this.spoilerToggled.emit();
  }
}
