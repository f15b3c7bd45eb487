/** For whom a request was made, so that a late answer never touches the next user, and what it does. */
export interface RequestContext {
  accountName?: string;
  userId?: string;
  /** Sent again, the request would make a second record: the server can't tell one from the other. */
  makesNew?: boolean;
}

/** A failed answer as both REST clients hand it to the central error handler. */
export interface HttpFailure {
  /** 0 when no answer came. */
  status: number;
  error: unknown;
}

interface HttpClientOutcome {
  status: number;
  context: RequestContext;
  isNewHttpClientService: true;
}

export interface HttpClientSuccess<T> extends HttpClientOutcome {
  success: true;
  data: T;
  errorResponse?: undefined;
}

export interface HttpClientFailure extends HttpClientOutcome {
  success: false;
  data: null;
  errorResponse?: unknown;
}

/** What `HttpClientService` answers to whoever reads; the older client answers bare bodies instead. */
export type HttpClientResult<T = unknown> = HttpClientSuccess<T> | HttpClientFailure;

/** What came back of a request, whichever client sent it. */
export type ServerAnswer<T = unknown> = Pick<HttpClientResult<T>, 'status' | 'data' | 'errorResponse'>;
