import { computed, DestroyRef, inject, signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { ErrorTrackerService } from '@app/core/error-tracker/error-tracker.service';
import { reloadWhenUnanswered } from '@app/core/lists/reload-when-unanswered';
import { NetworkService } from '@app/core/network/network.service';
import { SignedInSession } from '@app/core/session/signed-in-session';
import { BehaviorSubject } from 'rxjs';
import type { Reading } from './reading';
import { NO_SUCH_RECORD, type RecordAnswer } from './record-answer';
import { type ChangeableRecords, type RecordChange, RecordChanges, type RecordKind } from './record-changes';
import { numberOf, SeenRecords } from './seen-records';

type LoadRecord<T> = (number: number) => Promise<Reading<RecordAnswer<T>>>;

/** Why a card shows no record: the load failed, the device is offline and has no copy, or there is no such record. */
export type Absence = 'failed' | 'not-on-phone' | 'missing';

/** Where the shown version comes from: a list's row, the phone's copy, or the server. */
type Source = 'preview' | 'copy' | 'server';

interface Request {
  version: number;
  /** The last change that the answer can know of. */
  moment: number;
}

/**
 * The record of an open card. It begins with what lists have shown of the record, follows every change made on this
 * phone, and keeps its record when a load brings nothing newer. Make it in a field or constructor, since it injects.
 */
export class ShownRecord<K extends RecordKind, T extends ChangeableRecords[K] = ChangeableRecords[K]> {
  private readonly changes = inject(RecordChanges);
  private readonly errorTracker = inject(ErrorTrackerService);
  private readonly networkService = inject(NetworkService);
  private readonly seenRecords = inject(SeenRecords);
  private readonly session = inject(SignedInSession);
  private readonly ended = this.session.ended;

  private number = 0;
  private version = 0;
  private shownVersion = 0;
  private latestLoad?: Promise<boolean>;
  /** The server's answer that may still replace the copy. */
  private later?: Promise<unknown>;

  private readonly latest = new BehaviorSubject<T | null>(null);
  readonly record$ = this.latest.asObservable();
  readonly record = toSignal(this.record$, { requireSync: true });

  readonly isLoading = signal(false);
  private readonly source = signal<Source>('server');
  private readonly problem = signal<Absence | undefined>(undefined);

  /** The record comes from a list's row, so fields may be missing. */
  readonly isPreview = computed(() => this.source() === 'preview');
  /** The record comes from the server, not from a list's row or the phone's copy. */
  readonly isLatest = computed(() => !!this.record() && this.source() === 'server');
  /** Why there is nothing to show. */
  readonly absence = computed(() => (this.record() ? undefined : this.problem()));
  readonly hasFailed = computed(() => this.absence() === 'failed');
  /** The record is the phone's copy, and the server has not answered. */
  readonly showsStoredCopy = computed(
    () => !!this.record() && (this.source() === 'copy' || (this.isPreview() && !!this.problem())),
  );

  constructor(
    private readonly kind: K,
    private readonly loadRecord: LoadRecord<T>,
  ) {
    this.changes
      .of(kind)
      .pipe(takeUntilDestroyed(inject(DestroyRef)))
      .subscribe((change) => this.follow(change));
    reloadWhenUnanswered(() => !this.number || this.loadLatest(true));
  }

  /** @param number the number in the page's path. */
  open(number: number): Promise<boolean> {
    this.number = number;
    const known = this.seenRecords.get(this.kind, number) as T | undefined;
    if (known) this.show(known, 'preview');
    return this.load();
  }

  /** Loads the record again. Returns whether that brought a record. */
  load(): Promise<boolean> {
    return (this.latestLoad = this.loadAnew());
  }

  /**
   * Waits for the server, however slow. Returns whether it sent the record.
   *
   * @param isAnew a load that is under way doesn't do: the server may have read the record some time ago.
   */
  async loadLatest(isAnew = false): Promise<boolean> {
    const isLoaded = await (this.isLoading() && !isAnew ? this.latestLoad : this.load());
    if (!isLoaded) return false;
    await this.later;
    return this.isLatest();
  }

  /** Tells every list and card, also this one, of a change that the server has accepted. */
  set(changed: T): void {
    this.changes.changed(this.kind, changed);
  }

  private async loadAnew(): Promise<boolean> {
    const request = { version: ++this.version, moment: this.changes.moment };
    this.isLoading.set(true);
    const reading = await this.ask();
    if (this.ended.aborted) return false;
    if (request.version === this.version) this.isLoading.set(false);
    return this.take(reading, request);
  }

  private async ask(): Promise<Reading<RecordAnswer<T>>> {
    try {
      return await this.loadRecord(this.number);
    } catch (error) {
      this.errorTracker.sendError(error);
      return { value: undefined, isCopy: false };
    }
  }

  private take(reading: Reading<RecordAnswer<T>>, request: Request): Promise<boolean> | boolean {
    const { value: answer, isCopy, later } = reading;
    if (request.version < this.shownVersion) return true;
    if (answer === NO_SUCH_RECORD) return this.clear();
    // A refusal can come with a good status.
    if (!answer?.id) {
      this.problem.set(this.networkService.hasConnection() ? 'failed' : 'not-on-phone');
      return false;
    }
    if (isCopy) return this.takeCopy(answer, request, later);
    // The answer lacks the change, and the change may lack fields or what others have changed: load the record again.
    if (this.changes.changedSince(this.kind, answer.id, request.moment)) return this.load();
    this.shownVersion = request.version;
    this.later = undefined;
    this.show(answer, 'server');
    this.changes.loaded(this.kind, answer);
    return true;
  }

  /** The copy adds the fields that are not known yet, until the server answers. */
  private takeCopy(copy: T, request: Request, later?: Promise<RecordAnswer<T>>): boolean {
    const shown = this.latest.value;
    this.show(shown && !this.isPreview() ? shown : { ...copy, ...shown }, 'copy');
    this.later = later?.then((value) =>
      value && !this.ended.aborted ? this.take({ value, isCopy: false }, request) : false,
    );
    return true;
  }

  private follow({ id, record, wasLoaded }: RecordChange<K>): void {
    const shown = this.latest.value;
    if (shown ? shown.id !== id || shown === record : !record || numberOf(record) !== this.number) return;
    if (!record) return void this.clear();
    this.show(record as T, wasLoaded ? 'server' : shown ? this.source() : 'preview');
    // The changed record may lack fields, so load it from the server.
    if (this.source() !== 'server' && !this.isLoading()) void this.load();
  }

  private clear(): false {
    this.latest.next(null);
    this.problem.set('missing');
    return false;
  }

  private show(record: T, source: Source): void {
    this.source.set(source);
    this.problem.set(undefined);
    this.latest.next(record);
  }
}
