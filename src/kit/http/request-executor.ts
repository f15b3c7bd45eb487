import { inject, Injectable } from '@angular/core';
import type { AxiosError, AxiosResponse } from 'axios';
import { HttpErrorsHandlerToken, NetworkServiceToken } from '../tokens';
import { HttpClientRetryService } from './http-client-retry.service';
import type { HttpClientFailure, HttpClientResult, RequestContext } from './http-client-result';
import { untilAborted } from './until-aborted';

/** The failed statuses that the error handler handles. The caller handles the others. */
export type ErrorHandleCodes = 'all' | 'none' | number | readonly number[];

/**
 * Sends a request of the HTTP library and returns a result. It checks the network, repeats the request and reports
 * failures.
 */
@Injectable({ providedIn: 'root' })
export class RequestExecutor {
  private readonly networkService = inject(NetworkServiceToken);
  private readonly errorsHandler = inject(HttpErrorsHandlerToken);
  private readonly retryService = inject(HttpClientRetryService);

  /**
   * @param ended aborts when the user of the request has signed out. The request is then not repeated, and its answer
   * is dropped.
   */
  async execute<T>(
    request: () => Promise<AxiosResponse<T>>,
    errorHandleCodes: ErrorHandleCodes = 'all',
    withRetry = false,
    context: RequestContext = {},
    ended?: AbortSignal,
  ): Promise<HttpClientResult<T>> {
    if (ended?.aborted) return failure(0, context);
    if (!this.networkService.hasConnection()) {
      void this.networkService.showNetworkAlert();
      return { ...failure(0, context), errorResponse: null };
    }

    try {
      const attempts = withRetry ? this.retryService.withRetry(request, ended) : request();
      const answer = await untilAborted(attempts, ended);
      if (!answer) return failure(0, context);
      const { status, data } = answer;
      return { success: true, data, status, context, isNewHttpClientService: true };
    } catch (error) {
      if (!isAxiosError(error)) throw error;
      return this.failed(error, errorHandleCodes, context);
    }
  }

  private failed(
    { response, code }: AxiosError,
    errorHandleCodes: ErrorHandleCodes,
    context: RequestContext,
  ): HttpClientFailure {
    const status = response?.status ?? 0;
    const isGivenUp = code === 'ERR_CANCELED';
    if (!isGivenUp && isHandled(status, errorHandleCodes)) {
      this.errorsHandler.handleErrorResponse({ status, error: response?.data ?? null }, context);
    }
    return response
      ? { ...failure(status, context), errorResponse: response.data }
      : failure(status, context);
  }
}

function failure(status: number, context: RequestContext): HttpClientFailure {
  return { success: false, data: null, status, context, isNewHttpClientService: true };
}

function isHandled(status: number, codes: ErrorHandleCodes): boolean {
  if (codes === 'none') return false;
  if (typeof codes === 'number') return codes === status;
  return !Array.isArray(codes) || codes.includes(status);
}

/** Written here, since the library's own function would load the library. */
function isAxiosError(error: unknown): error is AxiosError {
  return typeof error === 'object' && error !== null && 'isAxiosError' in error;
}
