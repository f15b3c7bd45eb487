import { Pipe, type PipeTransform } from '@angular/core';

/** Names are written surname first, initials last: "Smith John" is JS. */
@Pipe({ name: 'initials' })
export class InitialsPipe implements PipeTransform {
  transform(fullName?: string | null): string {
    const [surname = '', name = ''] = (fullName ?? '').split(' ');
    return firstCharacter(name) + firstCharacter(surname);
  }
}

/** A whole character, where an index would cut an emoji in two. */
function firstCharacter(text: string): string {
  return [...text][0] ?? '';
}
