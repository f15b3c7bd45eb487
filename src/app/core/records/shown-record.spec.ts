import { TestBed } from '@angular/core/testing';
import { ErrorTrackerService } from '@app/core/error-tracker/error-tracker.service';
import { NetworkService } from '@app/core/network/network.service';
import { SignedInSession } from '@app/core/session/signed-in-session';
import { EventsBus } from '@app/core/ui/events-bus';
import type { Issue } from '@app/models/issue';
import { issueFake } from '@app/models/issue.fake';
import { Subject } from 'rxjs';
import type { Reading } from './reading';
import { NO_SUCH_RECORD } from './record-answer';
import { RecordChanges } from './record-changes';
import { SeenRecords } from './seen-records';
import { ShownRecord } from './shown-record';

type Answer = Issue | typeof NO_SUCH_RECORD | undefined;

describe('ShownRecord', () => {
  let answers: ((reading: Reading<Answer>) => void)[];
  let isOnline: boolean;
  let onReconnect$: Subject<boolean>;
  let shown: ShownRecord<'issue'>;

  beforeEach(() => {
    answers = [];
    isOnline = true;
    onReconnect$ = new Subject();
    TestBed.configureTestingModule({
      providers: [
        { provide: ErrorTrackerService, useValue: {} },
        { provide: NetworkService, useValue: { hasConnection: () => isOnline, onReconnect$ } },
      ],
    });
    TestBed.inject(SeenRecords);
    shown = card();
  });

  const card = () => {
    const load = () => new Promise<Reading<Answer>>((resolve) => answers.push(resolve));
    return TestBed.runInInjectionContext(() => new ShownRecord('issue', load));
  };
  const answered = async (load: Promise<boolean>, value: Answer, request = answers.length - 1) => {
    answers[request]({ value, isCopy: false });
    return load;
  };
  const answeredByCopy = async (load: Promise<boolean>, value: Issue, later?: Promise<Answer>) => {
    answers.at(-1)!({ value, isCopy: true, later });
    return load;
  };
  const ticket = (title: string, fields: Partial<Issue> = {}) => issueFake(3, { title, ...fields });
  const title = () => shown.record()?.title;

  it('opens with what a list has shown, and tells it from the whole record', async () => {
    TestBed.inject(SeenRecords).remember('issue', [ticket('Listed'), issueFake(4)]);
    const load = shown.open(3);
    expect([title(), shown.isPreview(), shown.isLoading()]).toEqual(['Listed', true, true]);
    await answered(load, undefined);
    expect([title(), shown.showsStoredCopy(), shown.hasFailed()]).toEqual(['Listed', true, false]);
    await answered(shown.load(), ticket('Whole'));
    expect([title(), shown.isPreview(), shown.showsStoredCopy()]).toEqual(['Whole', false, false]);

    TestBed.inject(SignedInSession).renew();
    void card().open(3);
    expect(TestBed.inject(SeenRecords).get('issue', 3)).toBeUndefined();
  });

  it('tells why there is nothing, and keeps what it has', async () => {
    await answered(shown.open(3), undefined);
    expect([shown.absence(), shown.hasFailed()]).toEqual(['failed', true]);
    isOnline = false;
    await answered(shown.load(), undefined);
    expect(shown.absence()).toBe('not-on-phone');
    isOnline = true;
    await answered(shown.load(), ticket('Here'));
    expect(await answered(shown.load(), undefined)).toBe(false);
    expect([title(), shown.absence()]).toEqual(['Here', undefined]);
    await answered(shown.load(), NO_SUCH_RECORD);
    expect([title(), shown.absence()]).toEqual([undefined, 'missing']);
  });

  it('stays with a change and with the newest answer when older ones come late', async () => {
    const slow = shown.open(3);
    await answered(shown.load(), ticket('Second'), 1);
    await answered(slow, ticket('First'), 0);
    expect(title()).toBe('Second');

    const load = shown.load();
    shown.set(ticket('Changed'));
    answers[2]({ value: ticket('Before the change'), isCopy: false });
    await vi.waitFor(() => expect(answers).toHaveLength(4));
    expect(title()).toBe('Changed');
    // Others may have changed the record too.
    await answered(load, ticket('Changed', { description: 'By others' }));
    expect(shown.record()).toMatchObject({ title: 'Changed', description: 'By others' });
  });

  it('is loaded again after a change whose answer got lost', async () => {
    await answered(shown.open(3), ticket('Before'));
    TestBed.inject(EventsBus).publish('unanswered:change');
    answers[1]({ value: ticket('Changed all the same'), isCopy: false });
    await vi.waitFor(() => expect(title()).toBe('Changed all the same'));

    // The network has gone with the answer, returns for a moment and goes again.
    isOnline = false;
    TestBed.inject(EventsBus).publish('unanswered:change');
    await Promise.resolve();
    isOnline = true;
    const returned = (loads: number) =>
      vi.waitFor(() => {
        onReconnect$.next(true);
        expect(answers).toHaveLength(loads);
      });
    await returned(3);
    answers[2]({ value: undefined, isCopy: false });
    await returned(4);
    answers[3]({ value: ticket('Loaded'), isCopy: false });
    await vi.waitFor(() => expect(title()).toBe('Loaded'));
    await Promise.resolve();
    onReconnect$.next(true);
    expect(answers).toHaveLength(4);
  });

  it('asks again when a change came before the first whole answer', async () => {
    TestBed.inject(SeenRecords).remember('issue', [ticket('Listed')]);
    const load = shown.open(3);
    shown.set(ticket('Changed'));
    answers[0]({ value: ticket('Late'), isCopy: false });
    await vi.waitFor(() => expect(answers).toHaveLength(2));
    await answered(load, ticket('Changed', { description: 'Whole' }));
    expect(shown.record()).toMatchObject({ title: 'Changed', description: 'Whole' });
  });

  it('shows the stored copy until the server answers, but not in place of what is newer', async () => {
    let answerLate!: (answer: Issue | undefined) => void;
    const later = new Promise<Issue | undefined>((resolve) => (answerLate = resolve));
    await answeredByCopy(shown.open(3), ticket('Stored'), later);
    expect([title(), shown.showsStoredCopy()]).toEqual(['Stored', true]);
    answerLate(ticket('Fresh'));
    await vi.waitFor(() => expect([title(), shown.showsStoredCopy()]).toEqual(['Fresh', false]));

    await answeredByCopy(shown.load(), ticket('Stored'));
    expect([title(), shown.showsStoredCopy()]).toEqual(['Fresh', true]);

    const latest = answeredByCopy(shown.loadLatest(), ticket('Stored'), Promise.resolve(ticket('Latest')));
    expect([await latest, title()]).toEqual([true, 'Latest']);
  });

  it('waits for no older answer when the newest is here', async () => {
    await answeredByCopy(shown.open(3), ticket('Stored'), new Promise<never>(() => undefined));
    expect(await answered(shown.loadLatest(true), ticket('Fresh'))).toBe(true);
  });

  it('takes the stored copy away when the server says late that there is no such record', async () => {
    await answeredByCopy(shown.open(3), ticket('Stored'), Promise.resolve(NO_SUCH_RECORD));
    await vi.waitFor(() => expect([title(), shown.absence()]).toEqual([undefined, 'missing']));
  });

  it('follows what happens to the record elsewhere, and to no other', async () => {
    await answered(shown.open(3), ticket('Here'));
    const above = card();
    await answered(above.open(3), ticket('Loaded above'));
    expect(title()).toBe('Loaded above');
    const changes = TestBed.inject(RecordChanges);
    changes.changed('issue', issueFake(4));
    changes.removed('equipment', 1003);
    expect(title()).toBe('Loaded above');
    changes.removed('issue', 1003);
    expect(shown.absence()).toBe('missing');
  });
});
