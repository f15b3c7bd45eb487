import { inject, Injectable } from '@angular/core';
import type { AxiosInstance, AxiosRequestConfig, AxiosResponse } from 'axios';
import type { HttpClientResult, RequestContext } from './http-client-result';
import { type ErrorHandleCodes, RequestExecutor } from './request-executor';

export interface HttpClientRequestOptions extends Pick<
  AxiosRequestConfig,
  'timeout' | 'responseType' | 'signal' | 'onUploadProgress' | 'onDownloadProgress' | 'headers'
> {
  /** By default every failed status goes to the central handler. */
  errorHandleCodes?: ErrorHandleCodes;
  /** By default only GET is repeated when no server was reached. */
  withRetry?: boolean;
  /** For a complete address: neither the API's base address nor its headers are used. */
  useRawInstance?: boolean;
  context?: Partial<RequestContext>;
}

type Send<T> = (client: AxiosInstance) => Promise<AxiosResponse<T>>;

/** The REST client that answers a result for everything that can happen to a request. */
@Injectable({ providedIn: 'root' })
export class HttpClientService {
  private readonly executor = inject(RequestExecutor);

  private instance?: AxiosInstance;
  private globalContext: RequestContext = {};
  private ended?: AbortSignal;

  /** @param ended fires when the user of this context is no longer signed in. */
  initialize(instance: AxiosInstance, globalContext: RequestContext, ended?: AbortSignal): void {
    this.instance = instance;
    this.globalContext = globalContext;
    this.ended = ended;
  }

  get<T = unknown>(
    path: string,
    params: object = {},
    options: HttpClientRequestOptions = {},
  ): Promise<HttpClientResult<T>> {
    return this.execute((client) => client.get<T>(path, { ...options, params }), {
      withRetry: true,
      ...options,
    });
  }

  post<T = unknown>(
    path: string,
    body: unknown,
    options: HttpClientRequestOptions = {},
  ): Promise<HttpClientResult<T>> {
    return this.execute((client) => client.post<T>(path, body, options), options);
  }

  postForm<T = unknown>(
    path: string,
    body: object,
    options: HttpClientRequestOptions = {},
  ): Promise<HttpClientResult<T>> {
    return this.execute((client) => client.postForm<T>(path, body, options), options);
  }

  patch<T = unknown>(
    path: string,
    body: unknown,
    options: HttpClientRequestOptions = {},
  ): Promise<HttpClientResult<T>> {
    return this.execute((client) => client.patch<T>(path, body, options), options);
  }

  delete<T = unknown>(path: string, options: HttpClientRequestOptions = {}): Promise<HttpClientResult<T>> {
    return this.execute((client) => client.delete<T>(path, options), options);
  }

  private async execute<T>(send: Send<T>, options: HttpClientRequestOptions): Promise<HttpClientResult<T>> {
    const client = options.useRawInstance ? await bareClient() : this.authorizedClient();
    return this.executor.execute(
      () => send(client),
      options.errorHandleCodes,
      options.withRetry,
      { ...this.globalContext, ...options.context },
      options.useRawInstance && this.ended?.aborted ? undefined : this.ended,
    );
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
