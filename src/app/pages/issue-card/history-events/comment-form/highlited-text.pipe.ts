import { Pipe, type PipeTransform } from '@angular/core';

/** Returns HTML in which the searched text is bold. Both texts are taken as plain text. */
@Pipe({ name: 'highlitedText' })
export class HighlitedTextPipe implements PipeTransform {
  transform(text: string, search = ''): string {
    const block = document.createElement('div');
    // Every second part is a match.
    const parts = search ? text.split(new RegExp(`(${escaped(search)})`, 'i')) : [text];
    block.append(...parts.map((part, i) => (i % 2 ? marked(part) : part)));
    return block.innerHTML;
  }
}

const escaped = (search: string): string => search.replace(/[\\^$.*+?()[\]{}|]/g, '\\$&');

function marked(text: string): HTMLElement {
  const mark = document.createElement('strong');
  mark.textContent = text;
  return mark;
}
