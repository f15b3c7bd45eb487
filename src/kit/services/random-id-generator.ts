import { Injectable } from '@angular/core';

const LETTERS = 16;

@Injectable({ providedIn: 'root' })
export class RandomIdGenerator {
  generate(): string {
    const letters = Array.from({ length: LETTERS }, () =>
      String.fromCharCode('a'.charCodeAt(0) + Math.floor(Math.random() * 26)),
    );
    return letters.join('') + Date.now().toString(24);
  }
}
