import { Injectable } from '@angular/core';

@Injectable({ providedIn: 'root' })
export class SearchByWordsService {
  /** Whether every word of the query stands somewhere in the text. A blank query finds everything. */
  hasSearchContent(query: string, text: string): boolean {
    const searched = text.toLowerCase();
    const words = query.toLowerCase().trim().split(/\s+/);
    return words.every((word) => searched.includes(word));
  }
}
