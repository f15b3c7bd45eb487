import { inject, Injectable } from '@angular/core';
import type { AxiosInstance, AxiosRequestConfig, AxiosResponse } from 'axios';
import { HttpErrorsHandlerToken } from '../tokens';
import type { HttpClientResult, RequestContext } from './http-client-result';
import { type ChangeOptions, isNoAnswer, type Outcome, outcomeOf } from './outcome';
import { isReadRefused, reasonsIn } from './refusal';
import { type ErrorHandleCodes, RequestExecutor } from './request-executor';
import { LONGEST_SILENCE_MS, type Transfer, UnansweredError, untilIdle } from './until-idle';

export interface HttpClientRequestOptions extends Pick<
  AxiosRequestConfig,
  'timeout' | 'responseType' | 'signal' | 'onUploadProgress' | 'onDownloadProgress' | 'headers'
> {
  /** The failed statuses that the error handler handles. By default all of them. */
  errorHandleCodes?: ErrorHandleCodes;
  /** By default only reads are repeated when no server was reached. */
  withRetry?: boolean;
  /** For a complete address. Neither the API's address nor its headers are used. */
  useRawInstance?: boolean;
  context?: Partial<RequestContext>;
}

export type HttpClientChangeOptions = HttpClientRequestOptions & ChangeOptions;

type Send<T> = (client: AxiosInstance, transfer: Transfer) => Promise<AxiosResponse<T>>;

/** The REST client whose reads return a result, and whose changes return an `Outcome`. */
@Injectable({ providedIn: 'root' })
export class HttpClientService {
  private readonly executor = inject(RequestExecutor);
  private readonly errorsHandler = inject(HttpErrorsHandlerToken);

  private instance?: AxiosInstance;
  private globalContext: RequestContext = {};
  private ended?: AbortSignal;

  /** @param ended aborts when the user of this context has signed out. */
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
      // Without upload events, for which a foreign host would first have to give permission.
      (client, { signal, onDownloadProgress }) =>
        client.get<T>(path, { ...options, signal, onDownloadProgress, params }),
      { withRetry: true, ...options },
      LONGEST_SILENCE_MS.read,
    );
    if (!isReadRefused(result)) return result;
    const body = result.data ?? result.errorResponse;
    this.tellRefusal(reasonsIn(body), options);
    return { ...result, success: false, data: null, errorResponse: body };
  }

  post<T = unknown>(path: string, body: unknown, options: HttpClientChangeOptions = {}): Promise<Outcome<T>> {
    return this.change(
      (client, transfer) => client.post<T>(path, body, { ...options, ...transfer }),
      options,
    );
  }

  /** Uploads a file. This changes no record, so the caller gets the answer itself. */
  postForm<T = unknown>(
    path: string,
    body: object,
    options: HttpClientRequestOptions = {},
  ): Promise<HttpClientResult<T>> {
    return this.send(
      (client, transfer) => client.postForm<T>(path, body, { ...options, ...transfer }),
      options,
      LONGEST_SILENCE_MS.change,
    );
  }

  patch<T = unknown>(
    path: string,
    body: unknown,
    options: HttpClientChangeOptions = {},
  ): Promise<Outcome<T>> {
    return this.change(
      (client, transfer) => client.patch<T>(path, body, { ...options, ...transfer }),
      options,
    );
  }

  delete<T = unknown>(path: string, options: HttpClientChangeOptions = {}): Promise<Outcome<T>> {
    return this.change((client, transfer) => client.delete<T>(path, { ...options, ...transfer }), options);
  }

  private async change<T>(send: Send<T>, options: HttpClientChangeOptions): Promise<Outcome<T>> {
    const context = { isChange: true, ...options.context };
    const outcome = outcomeOf(await this.send(send, { ...options, context }, LONGEST_SILENCE_MS.change));
    if (outcome.kind === 'refused') this.tellRefusal(outcome.reasons, options);
    return outcome;
  }

  private async send<T>(
    send: Send<T>,
    options: HttpClientChangeOptions,
    longestSilence: number,
  ): Promise<HttpClientResult<T>> {
    const client = options.useRawInstance ? await bareClient() : this.authorizedClient();
    const request = async (transfer: Transfer) => {
      const answer = await send(client, transfer);
      if (isNoAnswer(answer.data, options.isAnswer)) throw new UnansweredError();
      return answer;
    };
    return this.executor.execute(
      () => untilIdle(request, options, options.timeout ?? longestSilence),
      options.errorHandleCodes,
      options.withRetry,
      { ...this.globalContext, ...options.context },
      options.useRawInstance && this.ended?.aborted ? undefined : this.ended,
    );
  }

  /** A caller that handles failures itself also tells the agent. */
  private tellRefusal(
    reasons: unknown,
    { errorHandleCodes = 'all', tellsRefusal = errorHandleCodes === 'all' }: HttpClientChangeOptions,
  ): void {
    if (tellsRefusal) void this.errorsHandler.showRefusal(reasons);
  }

  private authorizedClient(): AxiosInstance {
    if (!this.instance) throw new Error('The HTTP client instance is not initialized');
    return this.instance;
  }
}

/** Loaded when it is needed, since the sign-in page imports this service without using it. */
async function bareClient(): Promise<AxiosInstance> {
  const { default: axios } = await import('axios');
  return axios.create();
}
