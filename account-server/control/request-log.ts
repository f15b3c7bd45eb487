export interface LoggedRequest {
  method: string;
  path: string;
  query: unknown;
  body: unknown;
  headers: Record<string, string | undefined>;
  /** Milliseconds since the epoch. */
  at: number;
}

const MOST = 5000;

/** The requests to the API in the order in which they came. */
export class RequestLog {
  readonly requests: LoggedRequest[] = [];

  add(request: LoggedRequest): void {
    this.requests.push(request);
    if (this.requests.length > MOST) this.requests.shift();
  }

  clear(): void {
    this.requests.length = 0;
  }
}
