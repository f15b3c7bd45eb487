import type { Page } from '@playwright/test';

interface TraceEvent {
  name: string;
  pid: number;
  tid: number;
  ts: number;
  /** Microseconds that the thread itself worked. */
  tdur?: number;
}

/** The work of the page's main thread per frame, in milliseconds. Other work of the machine doesn't count. */
export async function workPerFrame(page: Page, act: () => Promise<unknown>): Promise<number[]> {
  const browser = page.context().browser()!;
  await browser.startTracing(page, {
    categories: ['toplevel', 'devtools.timeline', 'disabled-by-default-devtools.timeline'],
  });
  await page.evaluate(() => console.timeStamp());
  await act();
  const trace = JSON.parse((await browser.stopTracing()).toString()) as { traceEvents: TraceEvent[] };
  const { pid, tid } = trace.traceEvents.find(({ name }) => name === 'TimeStamp')!;
  const own = trace.traceEvents.filter((event) => event.pid === pid && event.tid === tid);
  const ends = own.filter(({ name }) => name === 'Commit').map(({ ts }) => ts);
  const work = new Array<number>(ends.length + 1).fill(0);
  for (const { name, ts, tdur = 0 } of own) {
    if (name !== 'ThreadControllerImpl::RunTask') continue;
    const frame = ends.findIndex((end) => ts < end);
    work[frame < 0 ? ends.length : frame] += tdur / 1000;
  }
  return work;
}
