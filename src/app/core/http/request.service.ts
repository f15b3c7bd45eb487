import type { HttpFailure, RequestContext, ServerAnswer } from '@kit/http/http-client-result';
import { HttpClient, HttpErrorResponse, type HttpEvent, HttpEventType } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { AppConfig } from '@app/core/configuration/app-config';
import { NetworkService } from '@app/core/network/network.service';
import { type isRecord, type RecordAnswer, recordIn } from '@app/core/records/record-answer';
import { type ChangeOptions, isNoAnswer, type Outcome, outcomeOf } from '@kit/http/outcome';
import { toQueryString } from '@kit/http/query-notation';
import { isReadRefused, reasonsIn } from '@kit/http/refusal';
import { LONGEST_SILENCE_MS } from '@kit/http/until-idle';
import { untilAborted } from '@kit/http/until-aborted';
import {
  defer,
  filter,
  firstValueFrom,
  fromEvent,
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

interface RequestOptions extends ChangeOptions {
  /**
   * Marks a request that would make a second record if it were sent twice: without an answer the agent is told to look
   * first.
   */
  context?: Pick<RequestContext, 'isChange' | 'makesNew'>;
  /** How long the server may be silent, in milliseconds. */
  longestSilence?: number;
}

/**
 * The older REST client: it returns the bare body of what it reads and leaves every failure to the central handler.
 * Requests of an agent who has signed out are neither sent nor repeated, and their answers are dropped.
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

  async get<T>(path: string, params: object = {}): Promise<BodyOrNothing<T>> {
    const answer = await this.read<T>(path, params);
    return answer === NOT_SENT ? null : (answer.data ?? undefined);
  }

  /** For callers that must tell a missing record from a failed read. */
  async getRecord<T>(path: string, isAnswer?: typeof isRecord): Promise<RecordAnswer<T>> {
    const answer = await this.read<T>(path, {});
    return answer === NOT_SENT ? null : recordIn(answer, isAnswer);
  }

  post<T>(path: string, body: unknown, options?: RequestOptions): Promise<Outcome<T>> {
    return this.change(() => this.request<T>('POST', path)(body), options);
  }

  patch<T>(path: string, body: unknown, options?: RequestOptions): Promise<Outcome<T>> {
    return this.change(() => this.request<T>('PATCH', path)(body), options);
  }

  delete<T>(path: string, options?: RequestOptions): Promise<Outcome<T>> {
    return this.change(this.request<T>('DELETE', path), options);
  }

  postWithAttachments<T>(path: string, data: MultipartData, options?: RequestOptions): Promise<Outcome<T>> {
    const request = this.request<T>('POST', path);
    const readForm = () => toMultipartForm(data, ({ fileInfo }) => this.fileDataReader.read(fileInfo));
    return this.change(() => defer(readForm).pipe(switchMap(request)), {
      ...options,
      context: { makesNew: true },
    });
  }

  private async read<T>(path: string, params: object): Promise<ServerAnswer<T>> {
    const query = toQueryString(params);
    const request = this.request<T>('GET', path + (query && `?${query}`));
    const { session } = this.appConfig;
    const ended$ = session ? fromEvent(session, 'abort') : NEVER;
    const answer = await this.send(
      () => request().pipe(retry({ delay: this.retryService.retryStrategy }), takeUntil(ended$)),
      { longestSilence: LONGEST_SILENCE_MS.read },
    );
    if (!isReadRefused(answer)) return answer;
    void this.errorsHandler.showRefusal(reasonsIn(answer.data ?? answer.errorResponse));
    return { ...answer, data: null };
  }

  private async change<T>(
    request: () => Observable<HttpEvent<T>>,
    { tellsRefusal = true, ...options }: RequestOptions = {},
  ): Promise<Outcome<T>> {
    const context = { isChange: true, ...options.context };
    const outcome = outcomeOf(await this.send(request, { ...options, context }));
    if (tellsRefusal && outcome.kind === 'refused') void this.errorsHandler.showRefusal(outcome.reasons);
    return outcome;
  }

  /**
   * The request carries the token of the agent who is signed in now, even when it is sent later. It reports each step,
   * since a long upload is no silence.
   */
  private request<T>(method: string, path: string): (body?: unknown) => Observable<HttpEvent<T>> {
    const address = this.fullPath(path);
    const headers = this.appConfig.requestHeaders();
    return (body) =>
      this.http.request<T>(method, address, { body, headers, observe: 'events', reportProgress: true });
  }

  private async send<T>(
    request: () => Observable<HttpEvent<T>>,
    { longestSilence = LONGEST_SILENCE_MS.change, context, isAnswer }: RequestOptions,
  ): Promise<ServerAnswer<T>> {
    const { session, requestContext } = this.appConfig;
    if (session?.aborted) return UNANSWERED;
    if (!this.networkService.hasConnection()) {
      void this.networkService.showNetworkToast();
      return NOT_SENT;
    }

    try {
      const response = request().pipe(
        timeout({ each: longestSilence, with: unanswered }),
        filter((event) => event.type === HttpEventType.Response),
        switchMap((answer) => (isNoAnswer(answer.body, isAnswer) ? unanswered() : [answer])),
      );
      const answer = await untilAborted(firstValueFrom(response, { defaultValue: undefined }), session);
      return answer ? { status: answer.status, data: answer.body } : UNANSWERED;
    } catch (error) {
      if (!(error instanceof HttpErrorResponse)) throw error;
      // Only status and body go on: the library's error also knows the address, which a report must not hold. A good
      // status without a record comes from the login page of a hotel's network.
      const { status, error: body } =
        error.status < 400 ? { status: 0, error: null } : (error as HttpFailure);
      this.errorsHandler.handleErrorResponse({ status, error: body }, { ...requestContext, ...context });
      return status ? { status, data: null, errorResponse: body } : UNANSWERED;
    }
  }
}

const UNANSWERED: ServerAnswer<never> = { status: 0, data: null };
const NOT_SENT: ServerAnswer<never> = { ...UNANSWERED, errorResponse: null };

const unanswered = () => throwError(() => new HttpErrorResponse({ status: 0 }));
