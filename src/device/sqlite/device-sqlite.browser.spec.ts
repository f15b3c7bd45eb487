import { DeviceSqliteBrowser } from './device-sqlite.browser';

class WorkerFake extends EventTarget {
  static readonly started: WorkerFake[] = [];
  private hasEnded = false;

  constructor() {
    super();
    WorkerFake.started.push(this);
  }

  end(): void {
    this.hasEnded = true;
    this.dispatchEvent(new Event('error'));
  }

  terminate(): void {
    this.hasEnded = true;
  }

  postMessage({ id }: { id: number }): void {
    const answer = new MessageEvent('message', { data: { id } });
    queueMicrotask(() => this.hasEnded || this.dispatchEvent(answer));
  }
}

it('works although the engine that was started for it could not be loaded', async () => {
  vi.stubGlobal('Worker', WorkerFake);
  const sqlite = new DeviceSqliteBrowser();
  sqlite.warmUp();
  WorkerFake.started[0].end();
  await sqlite.setAside('agent');
  expect(WorkerFake.started).toHaveLength(2);
});
