import { it } from 'vitest';
import { measure, type Sides } from './measure';

/** For the files in src that end in .bench.ts: puts a line into the table of `npm run bench`. */
export function sideBySide(name: string, sides: Sides, rounds = 20): void {
  it(name, { timeout: 300_000 }, async ({ task }) => {
    Object.assign(task.meta, { measured: await measure(sides, rounds) });
  });
}
