/** The user of a request, by which late answers are kept from the next user, and what the request does. */
export interface RequestContext {
  accountName?: string;
  userId?: string;
  /** Without an answer nobody knows whether the request has changed something. */
  isChange?: boolean;
  /** If it were sent again, the request would make a second record. */
  makesNew?: boolean;
}

/** A failed request, in the form in which both REST clients report it to the error handler. */
export interface HttpFailure {
  /** 0 when there was no answer. */
  status: number;
  error: unknown;
}

interface HttpClientResultBase {
  status: number;
  context: RequestContext;
  isNewHttpClientService: true;
}

export interface HttpClientSuccess<T> extends HttpClientResultBase {
  success: true;
  data: T;
  errorResponse?: undefined;
}

export interface HttpClientFailure extends HttpClientResultBase {
  success: false;
  data: null;
  errorResponse?: unknown;
}

/** The result of a read by `HttpClientService`. The older REST client returns only the body. */
export type HttpClientResult<T = unknown> = HttpClientSuccess<T> | HttpClientFailure;

/** The answer to a request of either REST client. */
export type ServerAnswer<T = unknown> = Pick<HttpClientResult<T>, 'status' | 'data' | 'errorResponse'>;
