import { Pipe, type PipeTransform } from '@angular/core';
import { linkedText } from '../html/linked-html';

/** Turns plain text into HTML in which web and mail addresses are links. Put `sanitizer` after it. */
@Pipe({ name: 'autolink' })
export class AutolinkPipe implements PipeTransform {
  transform(text?: string | null): string {
    return text ? linkedText(text) : '';
  }
}
