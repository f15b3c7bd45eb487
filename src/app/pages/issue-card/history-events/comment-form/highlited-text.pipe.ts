import { Pipe, type PipeTransform } from '@angular/core';

/** Marks what was searched for, as HTML for the sanitizer. The text and what was typed are taken as they are read. */
@Pipe({ name: 'highlitedText' })
export class HighlitedTextPipe implements PipeTransform {
  transform(text: string, search = ''): string {
    const block = document.createElement('div');
    // Of the parts every other one is what was found.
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
