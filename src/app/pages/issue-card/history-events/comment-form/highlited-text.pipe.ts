import { Pipe, type PipeTransform } from '@angular/core';

/** Marks what was searched for, as HTML for the sanitizer. */
@Pipe({ name: 'highlitedText' })
export class HighlitedTextPipe implements PipeTransform {
  transform(text: string, search = ''): string {
    return search ? text.replace(new RegExp(search, 'gi'), '<strong>$&</strong>') : text;
  }
}
