import { Pipe, type PipeTransform } from '@angular/core';

/** The surname stands first in a name, but last in the initials: "Smith John" is JS. */
@Pipe({ name: 'initials' })
export class InitialsPipe implements PipeTransform {
  transform(fullName?: string | null): string {
    const [surname = '', name = ''] = (fullName ?? '').split(' ');
    return firstCharacter(name) + firstCharacter(surname);
  }
}

/** Keeps an emoji whole, which an index would cut in two. */
function firstCharacter(text: string): string {
  return [...text][0] ?? '';
}
