import { Injectable, signal } from '@angular/core';

/** What the search field of the index holds; the examples below it hide unless they contain it. */
@Injectable()
export class LibrarySearch {
  readonly text = signal('');
}
