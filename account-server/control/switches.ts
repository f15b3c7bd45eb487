/** A disturbance of one or more requests. */
export interface Switch {
  /** Without it the disturbance is for any method. */
  method?: string;
  // Relative to the API's address. A star stands for one part of the path, two stars for any number:
  // "issues/*/statuses".
  path: string;
  /** How many requests are disturbed. Without it all are, until the next reset. */
  times?: number;
  /** Milliseconds to wait before the work is done. */
  delay?: number;
  /** Sends this answer without handling the request. */
  answer?: { status?: number; body?: unknown };
  /** Handles the request but sends this text, which may be no JSON. */
  nonsense?: string;
  /**
   * Cuts the connection: before the request is read, while it is coming, after it was handled, or with half of the
   * answer sent.
   */
  cut?: 'before' | 'during' | 'after' | 'half';
  /** Holds the answer back until a later matching request was answered. */
  overtaken?: boolean;
}

/** A request that is being held back. It is either answered in the end or dropped. */
interface Waiting {
  matcher?: Switch;
  end: (mayGoOn: boolean) => void;
}

/** The disturbances that a test has asked for. */
export class Switches {
  private active: Switch[] = [];
  private waiting = new Set<Waiting>();

  add(added: Switch): void {
    this.active.push({ ...added });
  }

  /** Ends all disturbances and answers the requests that were held back. */
  calm(): void {
    this.active = [];
    this.end(() => true, true);
  }

  /** Ends all disturbances and drops the requests that were held back, since their test is over. */
  reset(): void {
    this.active = [];
    this.end(() => true, false);
  }

  /** Returns the oldest disturbance that matches the request. */
  take(method: string, path: string): Switch | undefined {
    const found = this.active.find((candidate) => concerns(candidate, method, path));
    if (found?.times !== undefined && --found.times <= 0) {
      this.active = this.active.filter((candidate) => candidate !== found);
    }
    return found;
  }

  /** Returns whether the request is to be answered after this time. */
  async pause(milliseconds = 0): Promise<boolean> {
    if (!milliseconds) return true;
    const waiting: Waiting = { end: () => undefined };
    const timer = setTimeout(() => waiting.end(true), milliseconds);
    const mayGoOn = await this.hold(waiting);
    clearTimeout(timer);
    return mayGoOn;
  }

  /** Waits until a later matching request was answered. */
  overtaken(matcher: Switch): Promise<boolean> {
    return this.hold({ matcher, end: () => undefined });
  }

  answered(method: string, path: string): void {
    this.end(({ matcher }) => matcher !== undefined && concerns(matcher, method, path), true);
  }

  private hold(waiting: Waiting): Promise<boolean> {
    return new Promise((resolve) => {
      waiting.end = (mayGoOn) => {
        this.waiting.delete(waiting);
        resolve(mayGoOn);
      };
      this.waiting.add(waiting);
    });
  }

  private end(isMeant: (waiting: Waiting) => boolean, mayGoOn: boolean): void {
    [...this.waiting].filter(isMeant).forEach((waiting) => waiting.end(mayGoOn));
  }
}

function concerns({ method, path: pattern }: Switch, method_: string, path: string): boolean {
  return (method ?? method_) === method_ && patternOf(pattern).test(path);
}

function patternOf(path: string): RegExp {
  const escaped = path.replace(/^\/|\/$/g, '').replace(/[.+?^${}()|[\]\\]/g, '\\$&');
  return new RegExp(`^${escaped.replace(/\*\*|\*/g, (stars) => (stars === '*' ? '[^/]+' : '.*'))}$`);
}
