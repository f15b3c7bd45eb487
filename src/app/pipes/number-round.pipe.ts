import { Pipe, type PipeTransform } from '@angular/core';

/** Rounds halves up. */
export function numberRound(value: number, decimals = 2): number {
  const factor = 10 ** decimals;
  return Math.round(value * factor) / factor;
}

@Pipe({ name: 'numberRound' })
export class NumberRoundPipe implements PipeTransform {
  transform(value: number, decimals?: number): number {
    return numberRound(value, decimals);
  }
}
