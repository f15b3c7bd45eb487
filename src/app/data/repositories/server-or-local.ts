import { inject, Injectable } from '@angular/core';
import { ErrorTrackerService } from '@app/core/error-tracker/error-tracker.service';
import { NetworkService } from '@app/core/network/network.service';
import { SignedInSession } from '@app/core/session/signed-in-session';
import {
  type HttpClientResult,
  type HttpClientSuccess,
  isNewHttpClientResult,
} from '@kit/http/http-client-result';

/** An answer that a caller may use: what the older client gave, or a successful result of the newer one. */
type GoodAnswer<T> = T extends { success: false } ? never : NonNullable<T>;

export interface ServerOrLocalOptions<T, L> {
  apiCall: () => Promise<T>;
  /** The local copy's answer while the device is offline. */
  fallback?: () => L | Promise<L>;
  /** Writes a good answer through to the local copy. */
  saver?: (answer: GoodAnswer<T>) => unknown;
  /** What to answer when the server gave nothing. */
  noResponseValue?: L;
  /** Answers before the copy is written. Whoever reads that copy must then wait for it. */
  answersFirst?: boolean;
  /** Tells the agent that the device is offline. */
  withToast?: boolean;
}

interface ResultOrLocalOptions<T> {
  apiCall: () => Promise<HttpClientResult<T>>;
  fallback: () => T | Promise<T>;
  saver: (data: T) => unknown;
}

/**
 * Decides, call by call, whether an answer comes from the server or from the agent's local copy. Offline the
 * copy answers; online only the server does, also when it fails, so that nobody takes old data for new.
 */
@Injectable({ providedIn: 'root' })
export class ServerOrLocal {
  private readonly networkService = inject(NetworkService);
  private readonly session = inject(SignedInSession);
  private readonly errorTracker = inject(ErrorTrackerService);

  async call<T, L = NonNullable<T>>({
    apiCall,
    fallback,
    saver,
    noResponseValue,
    answersFirst,
    withToast,
  }: ServerOrLocalOptions<T, L>): Promise<NonNullable<T> | L | undefined> {
    if (!this.networkService.hasConnection(withToast)) return fallback?.();
    return (await this.send(apiCall, saver, answersFirst)) ?? noResponseValue;
  }

  /** For callers that expect the newer client's envelope, also around the copy's answer. */
  async callForResult<T>({
    apiCall,
    fallback,
    saver,
  }: ResultOrLocalOptions<T>): Promise<HttpClientResult<T>> {
    if (!this.networkService.hasConnection(true)) return localResult(await fallback());
    return this.send(apiCall, ({ data }: HttpClientSuccess<T>) => saver(data));
  }

  /** Asks the server alone, whose client tells the agent when the device is offline. */
  async send<T>(
    apiCall: () => Promise<T>,
    saver?: (answer: GoodAnswer<T>) => unknown,
    answersFirst = false,
  ): Promise<T> {
    const { mark } = this.session;
    const answer = await apiCall();
    if (saver && isGood(answer) && this.session.holds(mark)) {
      const saved = this.save(saver, answer);
      if (!answersFirst) await saved;
    }
    return answer;
  }

  /** A copy that can't be written must not cost the agent the server's answer. */
  private async save<T>(saver: (answer: GoodAnswer<T>) => unknown, answer: GoodAnswer<T>): Promise<void> {
    try {
      await saver(answer);
    } catch (error) {
      this.errorTracker.sendError(error);
    }
  }
}

function isGood<T>(answer: T): answer is GoodAnswer<T> {
  return isNewHttpClientResult(answer) ? answer.success : Boolean(answer);
}

/** The local copy's answer in the shape of the newer client's results. */
export function localResult<T>(data: T): HttpClientSuccess<T> {
  return { success: true, data, status: 200, context: {}, isNewHttpClientService: true };
}

/** For callers that expect a body or nothing. */
export async function bodyOf<T>(result: Promise<HttpClientResult<T>>): Promise<T | undefined> {
  const { success, data } = await result;
  return success ? data : undefined;
}
