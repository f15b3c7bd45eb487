import type { Type } from '@angular/core';

export interface LibrarySection {
  title: string;
  load: () => Promise<Type<unknown>>;
}

/** One section for each family of components, in the order in which the page shows them. */
export const LIBRARY_SECTIONS: LibrarySection[] = [];
