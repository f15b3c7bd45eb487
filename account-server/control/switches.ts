/** What one or more requests get in place of a plain answer. */
export interface Switch {
  /** Any method when absent. */
  method?: string;
  // Below the API's base. A star stands for one part, two stars for any number: "issues/*/statuses".
  path: string;
  /** How many requests it concerns; all until the next reset when absent. */
  times?: number;
  /** Milliseconds to wait before the request is looked at. */
  delay?: number;
  /** Answers this and does no work. */
  answer?: { status?: number; body?: unknown };
  /** Answers this text as it stands, which needn't be JSON, and does no work. */
  nonsense?: string;
  /**
   * Ends the connection: before anything is read, while the request is still being sent, after the work is
   * done but not answered, or with half of the answer sent.
   */
  cut?: 'before' | 'during' | 'after' | 'half';
  /** Holds the answer back until a later request that fits has been answered. */
  overtaken?: boolean;
}

interface Waiting {
  matcher: Switch;
  release: () => void;
}

/** The disturbances that a test has asked for. */
export class Switches {
  private active: Switch[] = [];
  private waiting: Waiting[] = [];

  add(added: Switch): void {
    this.active.push({ ...added });
  }

  reset(): void {
    this.active = [];
    this.waiting.splice(0).forEach(({ release }) => release());
  }

  /** Takes the oldest one that concerns this request. */
  take(method: string, path: string): Switch | undefined {
    const found = this.active.find((candidate) => concerns(candidate, method, path));
    if (found?.times !== undefined && --found.times <= 0) {
      this.active = this.active.filter((candidate) => candidate !== found);
    }
    return found;
  }

  /** Until a later request that fits has been answered. */
  overtaken(matcher: Switch): Promise<void> {
    return new Promise((release) => this.waiting.push({ matcher, release }));
  }

  answered(method: string, path: string): void {
    const [released, left] = partition(this.waiting, ({ matcher }) => concerns(matcher, method, path));
    this.waiting = left;
    released.forEach(({ release }) => release());
  }
}

function concerns({ method, path: pattern }: Switch, method_: string, path: string): boolean {
  return (method ?? method_) === method_ && patternOf(pattern).test(path);
}

function patternOf(path: string): RegExp {
  const escaped = path.replace(/^\/|\/$/g, '').replace(/[.+?^${}()|[\]\\]/g, '\\$&');
  return new RegExp(`^${escaped.replace(/\*\*|\*/g, (stars) => (stars === '*' ? '[^/]+' : '.*'))}$`);
}

function partition<T>(items: T[], test: (item: T) => boolean): [T[], T[]] {
  return [items.filter(test), items.filter((item) => !test(item))];
}
