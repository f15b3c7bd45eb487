import { computed, DestroyRef, inject, signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { ErrorTrackerService } from '@app/core/error-tracker/error-tracker.service';
import { NetworkService } from '@app/core/network/network.service';
import { SignedInSession } from '@app/core/session/signed-in-session';
import { BehaviorSubject } from 'rxjs';
import type { Reading } from './reading';
import { NO_SUCH_RECORD, type RecordAnswer } from './record-answer';
import { type ChangeableRecords, type RecordChange, RecordChanges, type RecordKind } from './record-changes';
import { numberOf, SeenRecords } from './seen-records';

type LoadRecord<T> = (number: number) => Promise<Reading<RecordAnswer<T>>>;

/** Why a card has nothing to show: the device is offline and never had the record, or there is none. */
export type Absence = 'failed' | 'not-on-phone' | 'missing';

/** Where the shown version comes from: a list, the phone's stored copy, or the server's own answer. */
type Source = 'preview' | 'copy' | 'server';

interface Request {
  version: number;
  /** The last change that the answer can know of. */
  moment: number;
}

/**
 * The record of one open card. It begins with what lists have shown of it, follows every change that is made on this
 * phone, and keeps what it shows when the server gives nothing newer. To be made where a view model is.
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
  /** What the server still says in place of the copy that is shown. */
  private later?: Promise<unknown>;

  private readonly latest = new BehaviorSubject<T | null>(null);
  readonly record$ = this.latest.asObservable();
  readonly record = toSignal(this.record$, { requireSync: true });

  readonly isLoading = signal(false);
  private readonly source = signal<Source>('server');
  private readonly problem = signal<Absence | undefined>(undefined);

  /** The record is what a list knew of it, and some of its fields may still be missing. */
  readonly isPreview = computed(() => this.source() === 'preview');
  /** The server's own answer, not what a list or the phone knew. */
  readonly isLatest = computed(() => !!this.record() && this.source() === 'server');
  /** Why there is nothing to show. */
  readonly absence = computed(() => (this.record() ? undefined : this.problem()));
  readonly hasFailed = computed(() => this.absence() === 'failed');
  /** What is shown comes from the phone, and the server has nothing newer to say yet. */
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
  }

  /** @param number the one in the page's path. */
  open(number: number): Promise<boolean> {
    this.number = number;
    const known = this.seenRecords.get(this.kind, number) as T | undefined;
    if (known) this.show(known, 'preview');
    return this.load();
  }

  /** Loads the record anew; false when that brought nothing. */
  load(): Promise<boolean> {
    return (this.latestLoad = this.loadAnew());
  }

  /** Waits until the server has answered, however late; false when it gives nothing. */
  async loadLatest(): Promise<boolean> {
    if (!this.isLatest()) {
      await (this.isLoading() ? this.latestLoad : this.load());
      await this.later;
    }
    return this.isLatest();
  }

  /** Tells every list and card, this one included, of a change that the server has agreed to. */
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
    // A refusal that comes with a good status is no record.
    if (!answer?.id) {
      this.problem.set(this.networkService.hasConnection() ? 'failed' : 'not-on-phone');
      return false;
    }
    if (isCopy) return this.takeCopy(answer, request, later);
    // The answer doesn't know the change, and the change may know less than the whole record.
    if (this.changes.changedSince(this.kind, answer.id, request.moment)) {
      return this.source() === 'server' || this.load();
    }
    this.shownVersion = request.version;
    this.show(answer, 'server');
    this.changes.loaded(this.kind, answer);
    return true;
  }

  /** The server may still answer; until then the copy fills in what is not known yet. */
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
    // The server answers again, and knows the rest.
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
