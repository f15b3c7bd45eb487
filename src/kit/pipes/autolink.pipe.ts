import { Pipe, type PipeTransform } from '@angular/core';
import { linkedHtml } from '../html/linked-html';

/** Addresses with a scheme and e-mail addresses become links. The result still goes through `sanitizer`. */
@Pipe({ name: 'autolink' })
export class AutolinkPipe implements PipeTransform {
  transform(text?: string | null): string {
    return text ? linkedHtml(text) : '';
  }
}
