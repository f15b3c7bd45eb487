import { inject, Injectable } from '@angular/core';
import type { AxiosInstance, AxiosRequestConfig, AxiosResponse } from 'axios';
import { HttpErrorsHandlerToken } from '../tokens';
import type { HttpClientResult, RequestContext } from './http-client-result';
import { isBareRefusal, isReadRefused, isRefusal } from './refusal';
import { type ErrorHandleCodes, RequestExecutor } from './request-executor';
import { LONGEST_SILENCE_MS, type Transfer, untilIdle } from './until-idle';

export interface HttpClientRequestOptions extends Pick<
  AxiosRequestConfig,
  'timeout' | 'responseType' | 'signal' | 'onUploadProgress' | 'onDownloadProgress' | 'headers'
> {
  /** By default every failed status goes to the central handler. */
  errorHandleCodes?: ErrorHandleCodes;
  /** By default only GET is repeated when no server was reached. */
  withRetry?: boolean;
  /** By default the agent is told why the server refuses. False for who shows the reasons itself. */
  tellsRefusal?: boolean;
  /** For a complete address: neither the API's base address nor its headers are used. */
  useRawInstance?: boolean;
  context?: Partial<RequestContext>;
}

type Send<T> = (client: AxiosInstance, transfer: Transfer) => Promise<AxiosResponse<T>>;

/** The REST client that answers a result for everything that can happen to a request. */
@Injectable({ providedIn: 'root' })
export class HttpClientService {
  private readonly executor = inject(RequestExecutor);
  private readonly errorsHandler = inject(HttpErrorsHandlerToken);

  private instance?: AxiosInstance;
  private globalContext: RequestContext = {};
  private ended?: AbortSignal;

  /** @param ended fires when the user of this context is no longer signed in. */
  initialize(instance: AxiosInstance, globalContext: RequestContext, ended?: AbortSignal): void {
    this.instance = instance;
    this.globalContext = globalContext;
    this.ended = ended;
  }

  async get<T = unknown>(
    path: string,
    params: object = {},
    options: HttpClientRequestOptions = {},
  ): Promise<HttpClientResult<T>> {
    const result = await this.send<T>(
      // Whoever listens to uploads must first ask a foreign host for leave, and here nothing goes up.
      (client, { signal, onDownloadProgress }) =>
        client.get<T>(path, { ...options, signal, onDownloadProgress, params }),
      { withRetry: true, ...options },
      LONGEST_SILENCE_MS.read,
    );
    const isRefused = isBareRefusal(result.data);
    this.tellRefusal(result, isRefused || isReadRefused(result.status, result.errorResponse), options);
    return isRefused ? { ...result, success: false, data: null, errorResponse: result.data } : result;
  }

  post<T = unknown>(
    path: string,
    body: unknown,
    options: HttpClientRequestOptions = {},
  ): Promise<HttpClientResult<T>> {
    return this.change(
      (client, transfer) => client.post<T>(path, body, { ...options, ...transfer }),
      options,
    );
  }

  postForm<T = unknown>(
    path: string,
    body: object,
    options: HttpClientRequestOptions = {},
  ): Promise<HttpClientResult<T>> {
    return this.change(
      (client, transfer) => client.postForm<T>(path, body, { ...options, ...transfer }),
      options,
    );
  }

  patch<T = unknown>(
    path: string,
    body: unknown,
    options: HttpClientRequestOptions = {},
  ): Promise<HttpClientResult<T>> {
    return this.change(
      (client, transfer) => client.patch<T>(path, body, { ...options, ...transfer }),
      options,
    );
  }

  delete<T = unknown>(path: string, options: HttpClientRequestOptions = {}): Promise<HttpClientResult<T>> {
    return this.change((client, transfer) => client.delete<T>(path, { ...options, ...transfer }), options);
  }

  private async change<T>(send: Send<T>, options: HttpClientRequestOptions): Promise<HttpClientResult<T>> {
    const result = await this.send(send, options, LONGEST_SILENCE_MS.change);
    const isRefused = result.success ? isRefusal(result.data) : result.status === 422;
    this.tellRefusal(result, isRefused, options);
    return result;
  }

  private async send<T>(
    send: Send<T>,
    options: HttpClientRequestOptions,
    longestSilence: number,
  ): Promise<HttpClientResult<T>> {
    const client = options.useRawInstance ? await bareClient() : this.authorizedClient();
    return this.executor.execute(
      () => untilIdle((transfer) => send(client, transfer), options, options.timeout ?? longestSilence),
      options.errorHandleCodes,
      options.withRetry,
      { ...this.globalContext, ...options.context },
      options.useRawInstance && this.ended?.aborted ? undefined : this.ended,
    );
  }

  /** Whoever handles failures by itself is not spoken for. */
  private tellRefusal(
    { data, errorResponse }: HttpClientResult,
    isRefused: boolean,
    { errorHandleCodes = 'all', tellsRefusal = errorHandleCodes === 'all' }: HttpClientRequestOptions,
  ): void {
    if (tellsRefusal && isRefused) void this.errorsHandler.showRefusal(data ?? errorResponse);
  }

  private authorizedClient(): AxiosInstance {
    if (!this.instance) throw new Error('The HTTP client instance is not initialized');
    return this.instance;
  }
}

/** Loaded when it is needed: this service is known to the sign-in page, which never sends with it. */
async function bareClient(): Promise<AxiosInstance> {
  const { default: axios } = await import('axios');
  return axios.create();
}
