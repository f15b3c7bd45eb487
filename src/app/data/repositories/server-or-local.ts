import { inject, Injectable } from '@angular/core';
import { ErrorTrackerService } from '@app/core/error-tracker/error-tracker.service';
import { NetworkService } from '@app/core/network/network.service';
import { NO_SUCH_RECORD } from '@app/core/records/record-answer';
import { RecordChanges } from '@app/core/records/record-changes';
import type { Reading } from '@app/core/records/reading';
import { SignedInSession } from '@app/core/session/signed-in-session';
import { isGone, type Outcome } from '@kit/http/outcome';
import { isDoneWithin } from './is-done-within';
import { holdsNothing } from './stored-pages';

type Known<T> = Exclude<NonNullable<T>, typeof NO_SUCH_RECORD>;

/** @param asked the `moment` of the request, by which `RecordChanges` tells what has changed since. */
type Saver<T> = (answer: T, asked: number) => unknown;

export interface ServerOrLocalOptions<T, L> {
  apiCall: () => Promise<T>;
  /** Reads the phone's copy. It is used offline and while the server is slow. */
  fallback?: () => L | Promise<L>;
  /** The copy can't answer the request, for example a search, so it is used offline only. */
  waitsForServer?: boolean;
  /** The copy holds more than was asked for. */
  isCopyWider?: boolean;
  /** An empty copy means that there is nothing, not that the phone never had the list. */
  knowsEmpty?: boolean;
  /** Stores a good answer on the phone. */
  saver?: Saver<Known<T>>;
  /** Returned when the server gave nothing. */
  noResponseValue?: L;
  /** Returns before the answer is stored. Whoever reads the copy must then wait for that. */
  answersFirst?: boolean;
  /** Tells the agent that the device is offline. */
  withToast?: boolean;
}

/** How long a screen waits for the server before the phone's copy is shown. */
const PATIENCE_MS = 3000;
/** The same after the server has been silent, until it answers again. */
const LOST_PATIENCE_MS = 300;

/**
 * Decides for each read whether the server or the phone's copy answers. The copy is used offline, and while the server
 * is slow. The returned reading says which of them it was. When the server fails, the copy doesn't stand in.
 */
@Injectable({ providedIn: 'root' })
export class ServerOrLocal {
  private readonly changes = inject(RecordChanges);
  private readonly networkService = inject(NetworkService);
  private readonly session = inject(SignedInSession);
  private readonly errorTracker = inject(ErrorTrackerService);

  private isServerSilent = false;

  /** For callers that need only a value and don't care where it comes from. */
  async call<T, L = NonNullable<T>>(
    options: ServerOrLocalOptions<T, L>,
  ): Promise<NonNullable<T | L> | undefined> {
    return (await this.read(options)).value;
  }

  /** For callers that show the answer, or must know where it comes from. */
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
    const asCopy = (value?: L, later?: Promise<NonNullable<T | L> | undefined>) => ({
      value: value ?? undefined,
      isCopy: true,
      isWider: isCopyWider,
      later,
    });
    if (!this.networkService.hasConnection(withToast)) return asCopy(await fallback?.());
    const arrival = apiCall();
    const answer = this.readServer(() => arrival, saver, answersFirst).then(
      (given) => given ?? noResponseValue ?? undefined,
    );
    const copy = waitsForServer ? undefined : await this.copyInPlaceOf(arrival, fallback, knowsEmpty);
    return copy ? asCopy(copy, this.later(answer)) : { value: await answer, isCopy: false };
  }

  /** Asks the server only. The REST client tells the agent when the device is offline. */
  async readServer<T>(apiCall: () => Promise<T>, saver?: Saver<Known<T>>, answersFirst = false): Promise<T> {
    const save = this.savingFrom(saver);
    const answer = await apiCall();
    const saved = isKnown(answer) ? save(answer) : undefined;
    if (!answersFirst) await saved;
    return answer;
  }

  /** Sends a change and stores what the server answers. */
  async change<T>(apiCall: () => Promise<Outcome<T>>, saver: Saver<T>): Promise<Outcome<T>> {
    const save = this.savingFrom(saver);
    const outcome = await apiCall();
    if (outcome.kind === 'done') await save(outcome.answer);
    return outcome;
  }

  /** Sends a deletion, and deletes the copy too, also when the server no longer had the record. */
  async delete<T>(apiCall: () => Promise<Outcome<T>>, saver: () => unknown): Promise<Outcome<T>> {
    const save = this.savingFrom(saver);
    const outcome = await apiCall();
    if (isGone(outcome)) await save(undefined);
    return outcome;
  }

  /**
   * Returns the copy when the server is slow and the phone has one. If the answer has come and is only being stored,
   * the copy is not needed.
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

  /** The server may still answer, so a copy that can't be read is only reported. */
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

  /**
   * A copy that can't be written is only reported. After a sign-out nothing is written, since the next agent has
   * another copy.
   */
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
