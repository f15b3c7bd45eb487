/** What one or more requests get in place of a plain answer. */
export interface Switch {
  /** Any method when absent. */
  method?: string;
  // Below the API's base. A star stands for one part, two stars for any number: "issues/*/statuses".
  path: string;
  /** How many requests it concerns; all until the next reset when absent. */
  times?: number;
  /** Milliseconds to wait before the work is done. */
  delay?: number;
  /** Returns this and does no work. */
  answer?: { status?: number; body?: unknown };
  /** Does the work and answers this text as it stands, which needn't be JSON. */
  nonsense?: string;
  /**
   * Ends the connection: before anything is read, while the request is still being sent, after the work is
   * done but not answered, or with half of the answer sent.
   */
  cut?: 'before' | 'during' | 'after' | 'half';
  /** Holds the answer back until a later request that fits has been answered. */
  overtaken?: boolean;
}

/** A request that stands still. It may go on, or else it is given up. */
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

  /** Ends them all; whoever waits goes on. */
  calm(): void {
    this.active = [];
    this.end(() => true, true);
  }

  /** Ends them all; whoever waits is given up, as it belongs to a test that is over. */
  reset(): void {
    this.active = [];
    this.end(() => true, false);
  }

  /** Takes the oldest one that concerns this request. */
  take(method: string, path: string): Switch | undefined {
    const found = this.active.find((candidate) => concerns(candidate, method, path));
    if (found?.times !== undefined && --found.times <= 0) {
      this.active = this.active.filter((candidate) => candidate !== found);
    }
    return found;
  }

  /** Whether the request may go on after this time. */
  async pause(milliseconds = 0): Promise<boolean> {
    if (!milliseconds) return true;
    const waiting: Waiting = { end: () => undefined };
    const timer = setTimeout(() => waiting.end(true), milliseconds);
    const mayGoOn = await this.hold(waiting);
    clearTimeout(timer);
    return mayGoOn;
  }

  /** Waits until a later request that fits has been answered. */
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
