import { inject, Injectable } from '@angular/core';
import { ErrorTrackerService } from '@app/core/error-tracker/error-tracker.service';
import { NetworkService } from '@app/core/network/network.service';
import { NO_SUCH_RECORD } from '@app/core/records/record-answer';
import { RecordChanges } from '@app/core/records/record-changes';
import type { Reading } from '@app/core/records/reading';
import { SignedInSession } from '@app/core/session/signed-in-session';
import type { HttpClientResult } from '@kit/http/http-client-result';
import { isGone, type Outcome } from '@kit/http/outcome';
import { isDoneWithin } from './is-done-within';
import { holdsNothing } from './stored-pages';

type Known<T> = Exclude<NonNullable<T>, typeof NO_SUCH_RECORD>;

/** @param asked when the server was asked: it doesn't know what `RecordChanges` has heard of since. */
type Saver<T> = (answer: T, asked: number) => unknown;

export interface ServerOrLocalOptions<T, L> {
  apiCall: () => Promise<T>;
  /** The local copy's answer while the device is offline, and while the server takes its time. */
  fallback?: () => L | Promise<L>;
  /** The copy can't tell what was asked for, such as a search, and answers only while the device is offline. */
  waitsForServer?: boolean;
  /** The copy holds more than what was asked for. Offline it can't follow what the server has found. */
  isCopyWider?: boolean;
  /** The copy of an empty list says that there is nothing, not that the phone never had it. */
  knowsEmpty?: boolean;
  /** Writes a good answer through to the local copy. */
  saver?: Saver<Known<T>>;
  /** What to answer when the server gave nothing. */
  noResponseValue?: L;
  /** Answers before the copy is written. Whoever reads that copy must then wait for it. */
  answersFirst?: boolean;
  /** Tells the agent that the device is offline. */
  withToast?: boolean;
}

/** How long a screen stays empty although the phone has something to show. */
const PATIENCE_MS = 3000;
/** The same while the server has not said a word since it was last waited for. */
const LOST_PATIENCE_MS = 300;
/** Offline nothing follows what a search has found on the server: the copy can't search. */
const NOTHING_ELSE = Promise.resolve(undefined);

/**
 * Decides, call by call, whether an answer comes from the server or from the agent's local copy. The copy answers
 * offline, and on a weak signal until the server does. Its reading says so, lest old data be taken for new; a server
 * that fails is never covered up.
 */
@Injectable({ providedIn: 'root' })
export class ServerOrLocal {
  private readonly changes = inject(RecordChanges);
  private readonly networkService = inject(NetworkService);
  private readonly session = inject(SignedInSession);
  private readonly errorTracker = inject(ErrorTrackerService);

  private isServerSilent = false;

  /** For callers that want one answer, and take the copy for as good as the server's. */
  async call<T, L = NonNullable<T>>(
    options: ServerOrLocalOptions<T, L>,
  ): Promise<NonNullable<T | L> | undefined> {
    return (await this.read(options)).value;
  }

  /** For whoever shows the answer, or has to know whose it is. */
  async read<T, L = NonNullable<T>>({
    apiCall,
    fallback,
    saver,
    noResponseValue,
    answersFirst,
    waitsForServer,
    isCopyWider = waitsForServer,
    knowsEmpty,
    withToast,
  }: ServerOrLocalOptions<T, L>): Promise<Reading<NonNullable<T | L>>> {
    if (!this.networkService.hasConnection(withToast)) {
      const value = (await fallback?.()) ?? undefined;
      return { value, isCopy: true, later: isCopyWider ? NOTHING_ELSE : undefined };
    }
    const arrival = apiCall();
    const answer = this.readServer(() => arrival, saver, answersFirst).then(
      (given) => given ?? noResponseValue ?? undefined,
    );
    const copy = waitsForServer ? undefined : await this.copyInPlaceOf(arrival, fallback, knowsEmpty);
    return copy
      ? { value: copy, isCopy: true, later: this.later(answer) }
      : { value: await answer, isCopy: false };
  }

  /** Without the copy's help. The client tells the agent when the device is offline. */
  async readServer<T>(apiCall: () => Promise<T>, saver?: Saver<Known<T>>, answersFirst = false): Promise<T> {
    const save = this.savingFrom(saver);
    const answer = await apiCall();
    const saved = isKnown(answer) ? save(answer) : undefined;
    if (!answersFirst) await saved;
    return answer;
  }

  /** Makes a change, which only the server can do, and writes what it agreed to through to the local copy. */
  async change<T>(apiCall: () => Promise<Outcome<T>>, saver: Saver<T>): Promise<Outcome<T>> {
    const save = this.savingFrom(saver);
    const outcome = await apiCall();
    if (outcome.kind === 'done') await save(outcome.answer);
    return outcome;
  }

  /** The copy must lose what the server no longer has, too. */
  async delete<T>(apiCall: () => Promise<Outcome<T>>, saver: () => unknown): Promise<Outcome<T>> {
    const save = this.savingFrom(saver);
    const outcome = await apiCall();
    if (isGone(outcome)) await save(undefined);
    return outcome;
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
    const { ended } = this.session;
    const patience = this.isServerSilent ? LOST_PATIENCE_MS : PATIENCE_MS;
    if (!fallback || (await isDoneWithin(arrival, patience))) return undefined;
    this.isServerSilent = true;
    const copy = await this.readCopy(fallback);
    const saysSomething = knowsEmpty || !holdsNothing(copy);
    const isWanted = saysSomething && !ended.aborted && !(await isDoneWithin(arrival, 0));
    return isWanted ? copy : undefined;
  }

  /** While the server may still answer, a copy that can't be read is no loss. */
  private readCopy<L>(fallback: () => L | Promise<L>): Promise<L | undefined> {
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

  /** A copy that can't be written must not cost the agent the server's answer. The next agent's is another one. */
  private savingFrom<T>(saver?: Saver<T>): (answer: T) => Promise<void> {
    const { ended } = this.session;
    const asked = this.changes.moment;
    return async (answer) => {
      this.isServerSilent = false;
      try {
        if (!ended.aborted) await saver?.(answer, asked);
      } catch (error) {
        this.errorTracker.sendError(error);
      }
    };
  }
}

const isKnown = <T>(answer: T): answer is Known<T> & T => Boolean(answer) && answer !== NO_SUCH_RECORD;

/** For callers that expect a body or nothing. */
export const bodyOf = async <T>(result: Promise<HttpClientResult<T>>): Promise<T | undefined> =>
  (await result).data || undefined;
