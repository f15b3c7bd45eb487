import { HttpClient, HttpErrorResponse, type HttpEvent, HttpEventType } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { AppConfig } from '@app/core/configuration/app-config';
import { NetworkService } from '@app/core/network/network.service';
import type { HttpFailure, RequestContext } from '@kit/http/http-client-result';
import { toQueryString } from '@kit/http/query-notation';
import { isBareRefusal, isReadRefused, isRefusal, reasonsIn } from '@kit/http/refusal';
import { LONGEST_SILENCE_MS } from '@kit/http/until-idle';
import { untilAborted } from '@kit/http/until-aborted';
import {
  defer,
  filter,
  firstValueFrom,
  fromEvent,
  map,
  NEVER,
  type Observable,
  retry,
  switchMap,
  takeUntil,
  throwError,
  timeout,
} from 'rxjs';
import { ErrorsHandler } from './errors-handler';
import { FileDataReader } from './file-data.reader';
import { type MultipartData, toMultipartForm } from './multipart-form';
import { RetryService } from './retry.service';

/** The body of a good answer. Null when the device was offline, undefined when the request failed. */
export type BodyOrNothing<T> = T | null | undefined;

interface ChangeOptions {
  /**
   * By default the agent is told why the server won't make a change. False for who shows the reasons itself: they
   * come as the `errors` of the answer, whatever its status.
   */
  tellsRefusal?: boolean;
  /** Sent again, it would make a second record: an agent who got no answer is told to look first. */
  context?: Pick<RequestContext, 'makesNew'>;
  /** How long the server may be silent, in milliseconds. */
  longestSilence?: number;
}

interface DeletionOptions<T> extends ChangeOptions {
  /** The answer when there is nothing left to delete: somebody else was faster, or a try whose answer got lost. */
  ifGone?: T;
}

/**
 * The older REST client: answers bare bodies and leaves every failure to the central handler. What belongs to an
 * agent who is no longer signed in is neither sent, repeated, answered nor handled.
 */
@Injectable({ providedIn: 'root' })
export class RequestService {
  private readonly http = inject(HttpClient);
  private readonly appConfig = inject(AppConfig);
  private readonly networkService = inject(NetworkService);
  private readonly errorsHandler = inject(ErrorsHandler);
  private readonly retryService = inject(RetryService);
  private readonly fileDataReader = inject(FileDataReader);

  fullPath(path: string): string {
    return this.appConfig.baseApiUrl + path;
  }

  /** @param failed hears the status of a failure, which the agent has been told of. */
  async get<T>(
    path: string,
    params: object = {},
    failed?: (status: number) => void,
  ): Promise<BodyOrNothing<T>> {
    const query = toQueryString(params);
    const request = this.request<T>('GET', path + (query && `?${query}`));
    const { session } = this.appConfig;
    const ended$ = session ? fromEvent(session, 'abort') : NEVER;
    const answer = await this.send(
      () => request().pipe(retry({ delay: this.retryService.retryStrategy }), takeUntil(ended$)),
      LONGEST_SILENCE_MS.read,
      ({ status, error }) => {
        if (isReadRefused(status, error)) void this.errorsHandler.showRefusal(error);
        failed?.(status);
      },
    );
    if (!isBareRefusal(answer)) return answer;
    void this.errorsHandler.showRefusal(answer);
    return undefined;
  }

  post<T>(path: string, body: unknown, options?: ChangeOptions): Promise<BodyOrNothing<T>> {
    return this.change(() => this.request<T>('POST', path)(body), options);
  }

  patch<T>(path: string, body: unknown, options?: ChangeOptions): Promise<BodyOrNothing<T>> {
    return this.change(() => this.request<T>('PATCH', path)(body), options);
  }

  delete<T>(path: string, options?: DeletionOptions<T>): Promise<BodyOrNothing<T>> {
    return this.change(this.request<T>('DELETE', path), options);
  }

  postWithAttachments<T>(path: string, data: MultipartData): Promise<BodyOrNothing<T>> {
    const request = this.request<T>('POST', path);
    const readForm = () => toMultipartForm(data, ({ fileInfo }) => this.fileDataReader.read(fileInfo));
    return this.change(() => defer(readForm).pipe(switchMap(request)), {
      context: { makesNew: true },
    });
  }

  private async change<T>(
    request: () => Observable<HttpEvent<T>>,
    {
      tellsRefusal = true,
      context,
      longestSilence = LONGEST_SILENCE_MS.change,
      ifGone,
    }: DeletionOptions<T> = {},
  ): Promise<BodyOrNothing<T>> {
    let refusal: unknown;
    let isGone = false;
    const failed = ({ status, error }: HttpFailure) => {
      if (status === 422) refusal = { errors: reasonsIn(error) ?? {} };
      isGone = status === 404;
    };
    const answer = await this.send(request, longestSilence, failed, context);
    if (isGone) return ifGone;
    if (!tellsRefusal) return refusal ? (refusal as T) : answer;
    if (refusal || isRefusal(answer)) void this.errorsHandler.showRefusal(refusal ?? answer);
    return answer;
  }

  /** Belongs to who is signed in now, however late it is sent, and tells of each step: a long upload is no silence. */
  private request<T>(method: string, path: string): (body?: unknown) => Observable<HttpEvent<T>> {
    const address = this.fullPath(path);
    const headers = this.appConfig.requestHeaders();
    return (body) =>
      this.http.request<T>(method, address, { body, headers, observe: 'events', reportProgress: true });
  }

  private async send<T>(
    request: () => Observable<HttpEvent<T>>,
    longestSilence: number,
    failed: (failure: HttpFailure) => void,
    context?: RequestContext,
  ): Promise<BodyOrNothing<T>> {
    const { session, requestContext } = this.appConfig;
    if (session && session.aborted) return undefined;
    if (!this.networkService.hasConnection()) {
      void this.networkService.showNetworkToast();
      return null;
    }

    try {
      const body = request().pipe(
        timeout({ each: longestSilence, with: unanswered }),
        filter((event) => event.type === HttpEventType.Response),
        map((answer) => answer.body),
      );
      return await untilAborted(firstValueFrom(body, { defaultValue: undefined }), session);
    } catch (error) {
      if (!(error instanceof HttpErrorResponse)) throw error;
      // Only these two go on: the library's error knows the address and, through it, more than a report may hold.
      // A good status without a record comes from a hotel's network, which answers in the server's place.
      const isAnswer = error.status >= 400;
      const failure = isAnswer ? { status: error.status, error: error.error as unknown } : NO_ANSWER;
      this.errorsHandler.handleErrorResponse(failure, { ...requestContext, ...context });
      failed(failure);
      return undefined;
    }
  }
}

const NO_ANSWER: HttpFailure = { status: 0, error: null };

const unanswered = () => throwError(() => new HttpErrorResponse({ status: 0 }));
