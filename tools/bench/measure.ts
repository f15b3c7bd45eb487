export interface Sides {
  /** Returns the time in milliseconds if only a part of the work counts. */
  ours: () => unknown;
  /** The same work without our code. */
  bare: () => unknown;
}

export interface Measured {
  /** Milliseconds, the median of all rounds. */
  ours: number;
  bare: number;
}

const WARM_UPS = 2;

/** Takes turns, so that a busy machine slows both sides down. */
export async function measure({ ours, bare }: Sides, rounds: number): Promise<Measured> {
  const times: { ours: number[]; bare: number[] } = { ours: [], bare: [] };
  for (let round = -WARM_UPS; round < rounds; round++) {
    const [oursTook, bareTook] = [await timed(ours), await timed(bare)];
    if (round < 0) continue;
    times.ours.push(oursTook);
    times.bare.push(bareTook);
  }
  return { ours: median(times.ours), bare: median(times.bare) };
}

async function timed(work: () => unknown): Promise<number> {
  const start = performance.now();
  const took = await work();
  return typeof took === 'number' ? took : performance.now() - start;
}

function median(values: number[]): number {
  return values.sort((a, b) => a - b)[Math.floor(values.length / 2)];
}
