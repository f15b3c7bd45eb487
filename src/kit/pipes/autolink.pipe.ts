import { Pipe, type PipeTransform } from '@angular/core';
import { linkedText } from '../html/linked-html';

/**
 * Plain text as HTML in which addresses with a scheme and e-mail addresses are links. The result still goes through
 * `sanitizer`.
 */
@Pipe({ name: 'autolink' })
export class AutolinkPipe implements PipeTransform {
  transform(text?: string | null): string {
    return text ? linkedText(text) : '';
  }
}
