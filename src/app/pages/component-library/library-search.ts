import { Injectable, signal } from '@angular/core';

/** The text in the search field. Examples that don't contain it are hidden. */
@Injectable()
export class LibrarySearch {
  readonly text = signal('');
}
