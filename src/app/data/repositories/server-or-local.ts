import { inject, Injectable } from '@angular/core';
import { ErrorTrackerService } from '@app/core/error-tracker/error-tracker.service';
import { NetworkService } from '@app/core/network/network.service';
import { markStoredCopy } from '@app/core/records/stored-copy';
import { SignedInSession } from '@app/core/session/signed-in-session';
import {
  type HttpClientResult,
  type HttpClientSuccess,
  isNewHttpClientResult,
} from '@kit/http/http-client-result';
import { isDoneWithin } from './is-done-within';
import { holdsNothing } from './stored-pages';

/** An answer that a caller may use: what the older client gave, or a successful result of the newer one. */
type GoodAnswer<T> = T extends { success: false } ? never : NonNullable<T>;

export interface ServerOrLocalOptions<T, L> {
  apiCall: () => Promise<T>;
  /** The local copy's answer while the device is offline, and while the server takes its time. */
  fallback?: () => L | Promise<L>;
  /** The copy can't tell what was asked for, such as a search, and answers only while the device is offline. */
  waitsForServer?: boolean;
  /** The copy of an empty list says that there is nothing, not that the phone never had it. */
  knowsEmpty?: boolean;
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
  waitsForServer?: boolean;
  knowsEmpty?: boolean;
}

/** How long a screen stays empty although the phone has something to show. */
const PATIENCE_MS = 3000;
/** The same while the server has not said a word since it was last waited for. */
const LOST_PATIENCE_MS = 300;
/** The server's say on a search while it can't be reached. Its rows wait for that, and no others follow them. */
const NOTHING_ELSE = Promise.resolve(undefined);

/**
 * Decides, call by call, whether an answer comes from the server or from the agent's local copy. The copy answers
 * offline, and on a weak signal until the server does. It is marked, so that nobody takes old data for new; a server
 * that fails is never covered up.
 */
@Injectable({ providedIn: 'root' })
export class ServerOrLocal {
  private readonly networkService = inject(NetworkService);
  private readonly session = inject(SignedInSession);
  private readonly errorTracker = inject(ErrorTrackerService);

  private isServerSilent = false;

  async call<T, L = NonNullable<T>>({
    apiCall,
    fallback,
    saver,
    noResponseValue,
    answersFirst,
    waitsForServer,
    knowsEmpty,
    withToast,
  }: ServerOrLocalOptions<T, L>): Promise<NonNullable<T> | L | undefined> {
    if (!this.networkService.hasConnection(withToast)) {
      return marked(await fallback?.(), waitsForServer ? NOTHING_ELSE : undefined);
    }
    const arrival = apiCall();
    const answer = this.send(() => arrival, saver, answersFirst).then((given) => given ?? noResponseValue);
    const copy = waitsForServer ? undefined : await this.copyInPlaceOf(arrival, fallback, knowsEmpty);
    return copy ? marked(copy, this.later(answer)) : answer;
  }

  /** For callers that expect the newer client's envelope, also around the copy's answer. */
  async callForResult<T>({
    apiCall,
    fallback,
    saver,
    waitsForServer,
    knowsEmpty,
  }: ResultOrLocalOptions<T>): Promise<HttpClientResult<T>> {
    if (!this.networkService.hasConnection(true)) {
      return markedResult(await fallback(), waitsForServer ? NOTHING_ELSE : undefined);
    }
    const arrival = apiCall().then(withoutNonsense);
    const answer = this.send(
      () => arrival,
      ({ data }: HttpClientSuccess<T>) => saver(data),
    );
    const copy = waitsForServer ? undefined : await this.copyInPlaceOf(arrival, fallback, knowsEmpty);
    return copy ? markedResult(copy, this.later(answer)) : answer;
  }

  /** Asks the server alone, whose client tells the agent when the device is offline. */
  async send<T>(
    apiCall: () => Promise<T>,
    saver?: (answer: GoodAnswer<T>) => unknown,
    answersFirst = false,
  ): Promise<T> {
    const { mark } = this.session;
    const answer = await apiCall();
    if (isGood(answer)) this.isServerSilent = false;
    if (saver && isGood(answer) && this.session.holds(mark)) {
      const saved = this.save(saver, answer);
      if (!answersFirst) await saved;
    }
    return answer;
  }

  /**
   * The copy, when the server is slow and the phone has something. An answer that has come and is only being stored
   * may be on the screen already.
   */
  private async copyInPlaceOf<L>(
    arrival: Promise<unknown>,
    fallback?: () => L | Promise<L>,
    knowsEmpty = false,
  ): Promise<L | undefined> {
    const { mark } = this.session;
    const patience = this.isServerSilent ? LOST_PATIENCE_MS : PATIENCE_MS;
    if (!fallback || (await isDoneWithin(arrival, patience))) return undefined;
    this.isServerSilent = true;
    const copy = await this.read(fallback);
    const saysSomething = knowsEmpty || !holdsNothing(copy);
    const isWanted = saysSomething && this.session.holds(mark) && !(await isDoneWithin(arrival, 0));
    return isWanted ? copy : undefined;
  }

  /** While the server may still answer, a copy that can't be read is no loss. */
  private read<L>(fallback: () => L | Promise<L>): Promise<L | undefined> {
    return this.later(Promise.resolve().then(fallback));
  }

  private async later<T>(work: Promise<T>): Promise<T | undefined> {
    try {
      return await work;
    } catch (error) {
      this.errorTracker.sendError(error);
      return undefined;
    }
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

function marked<L>(copy: L, fresher?: Promise<unknown>): L {
  if (typeof copy === 'object' && copy) markStoredCopy<object>(copy, fresher as Promise<object | undefined>);
  return copy;
}

/** Callers take the body out of its envelope, and the mark must come along. */
function markedResult<T>(copy: T, fresher?: Promise<HttpClientResult<T> | undefined>): HttpClientSuccess<T> {
  const body = fresher?.then((result) => (result?.success ? result.data : undefined));
  return marked(localResult(marked(copy, body)), fresher);
}

/** A text that is no record is the page of a hotel's network, which answers in the server's place. */
function withoutNonsense<T>(result: HttpClientResult<T>): HttpClientResult<T> {
  return typeof result.data === 'string' ? { ...result, success: false, data: null } : result;
}

/** For callers that expect a body or nothing. */
export async function bodyOf<T>(result: Promise<HttpClientResult<T>>): Promise<T | undefined> {
  const { success, data } = withoutNonsense(await result);
  return success ? data : undefined;
}
