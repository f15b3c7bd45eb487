import { bareAddress, withoutSecrets } from './without-secrets';

export interface TelemetryEntry {
  at: number;
  type: 'network' | 'console' | 'interface' | 'navigation' | 'connectivity';
  text: string;
}

const MAX_ENTRIES = 50;

/** Keeps what happened last, for a report to tell what led to an error. */
export class Telemetry {
  readonly entries: TelemetryEntry[] = [];

  start(): void {
    this.followNetwork();
    this.followConsole();
    this.followNavigation();
    addEventListener('online', () => this.add('connectivity', 'online'));
    addEventListener('offline', () => this.add('connectivity', 'offline'));
    addEventListener('click', ({ target }) => this.add('interface', `click ${nameOf(target)}`), {
      capture: true,
    });
  }

  private followNetwork(): void {
    const observer = new PerformanceObserver((list) => {
      for (const entry of list.getEntries() as PerformanceResourceTiming[]) {
        if (!['xmlhttprequest', 'fetch'].includes(entry.initiatorType)) continue;
        this.add('network', `${bareAddress(entry.name)} ${entry.responseStatus || ''}`);
      }
    });
    observer.observe({ type: 'resource' });
  }

  private followConsole(): void {
    for (const level of ['warn', 'error'] as const) {
      const write = console[level].bind(console);
      console[level] = (...values: unknown[]) => {
        this.add('console', values.map((value) => JSON.stringify(withoutSecrets(value))).join(' '));
        write(...values);
      };
    }
  }

  private followNavigation(): void {
    const { navigation } = window as { navigation?: EventTarget };
    navigation?.addEventListener('navigate', (event) => {
      this.add(
        'navigation',
        bareAddress((event as Event & { destination: { url: string } }).destination.url),
      );
    });
  }

  private add(type: TelemetryEntry['type'], text: string): void {
    this.entries.push({ at: Date.now(), type, text: text.slice(0, 300) });
    if (this.entries.length > MAX_ENTRIES) this.entries.shift();
  }
}

/** Never the element's text, which may be a client's data. */
function nameOf(target: EventTarget | null): string {
  const element = target instanceof Element ? target : document.body;
  return `${element.localName} ${element.closest('[data-testid]')?.getAttribute('data-testid') ?? ''}`;
}
