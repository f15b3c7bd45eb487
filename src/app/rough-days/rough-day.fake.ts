import { SqlService } from '@app/core/database/sql.service';
import { SignedInSession } from '@app/core/session/signed-in-session';
import type { AsyncAction } from '@app/models/offline-actions/async-action';
import { AsyncActionState, AsyncActionType } from '@app/models/offline-actions/async-action.base';
import {
  check,
  comment,
  parameterEdit,
  pickedFiles,
  statusChange,
  type Ticket,
  timeEntry,
} from '@app/models/offline-actions/async-actions.fake';
import type { QueuedActionFile } from '@app/models/offline-actions/queued-action-file';
import { FilesStorageService } from '@app/services/files/files-storage.service';
import type { FileInfo } from '@kit/attachments/attachment-upload';
import { delay } from '@kit/services/delay';
import type { Switch } from '../../../account-server/control/switches';
import { Random } from '../../../account-server/seed/random';
import { ActionFilesService } from '@app/services/offline-actions/action-files.service';
import { AsyncActionsRetryService } from '@app/services/offline-actions/async-actions-retry.service';
import { AsyncActionsQueue } from '@app/services/offline-actions/async-actions.queue';
import { nextAction } from '@app/services/offline-actions/next-action';
import { correctInForm } from './correct-in-form.fake';
import { type Deed, DeedBook } from './deed-book.fake';
import { type Agent, Phone } from './phone.fake';
import type { ServerProcess } from './server-process.fake';

const PATHS = ['temp_attachments', 'issues/**', '**'];

/** What the network and the server do to a request. */
const FAULTS: readonly Omit<Switch, 'path'>[] = [
  { cut: 'before' },
  { cut: 'during' },
  { cut: 'after' },
  { cut: 'half' },
  { answer: { status: 500 } },
  { answer: { status: 403 } },
  { answer: { body: 'Sign in to the free network' } },
  { nonsense: '<html>Half a page' },
];

const WAITING = [AsyncActionState.QUEUED, AsyncActionState.PAUSED, AsyncActionState.IN_PROGRESS];

const CORRECTABLE = [AsyncActionType.ISSUE_STATUS_CHANGE, AsyncActionType.TIME_ENTRY_CREATE];

/**
 * Agents at work on one phone, with everything going wrong that can. What happens is drawn from the seed, so that
 * a day can be lived again; only answers may then come a little sooner or later.
 */
export class RoughDay {
  readonly book = new DeedBook();
  readonly faults: string[] = [];
  private readonly random: Random;
  private readonly phone: Phone;
  private readonly openForms = new Set<Deed>();
  private agent: Agent;
  private isOver = false;
  private lastDeed = 0;

  private readonly events: readonly (() => unknown)[] = [
    ...times(10, () => this.work()),
    ...times(4, () => this.phone.network.switch(this.random.chance(0.6))),
    ...times(4, () => this.disturb()),
    ...times(3, () => this.retry()),
    ...times(2, () => this.edit()),
    ...times(2, () => this.changeMind().catch(ignored)),
    ...times(2, () => this.cancel()),
    ...times(2, () => this.restart()),
    () => this.changeAgent(),
    () => this.setClockBack(),
    () => (this.phone.unanswered = this.random.below(3)),
    ...times(2, () => (this.phone.disk.isFull = this.random.chance(0.5))),
  ];

  constructor(
    private readonly seed: number,
    private readonly server: ServerProcess,
    private readonly agents: readonly Agent[],
    private readonly tickets: readonly Ticket[],
  ) {
    this.random = new Random(seed);
    this.agent = agents[0];
    this.phone = new Phone(server.address, (action) => this.correct(action));
  }

  async live(): Promise<void> {
    await this.phone.open(this.agent);
    for (let event = 0; event < 40; event++) {
      await this.random.pick(this.events)();
      await this.pause();
    }
    this.isOver = true;
    await this.server.control.calm();
    this.phone.network.switch(true);
    this.phone.disk.isFull = false;
    this.phone.unanswered = 0;
    await this.sendAll();
    for (const agent of this.agents) {
      this.agent = agent;
      await this.restart();
      await this.sendAll();
    }
    this.phone.kill();
  }

  /** Anything from the middle of a write to some minutes. */
  private async pause(): Promise<void> {
    if (this.random.chance(0.5)) for (let i = this.random.below(300); i > 0; i--) await Promise.resolve();
    else for (let i = this.random.below(8); i > 0; i--) await this.phone.turn();
  }

  private work(): void {
    const ticket = this.random.pick(this.tickets);
    const text = this.newText();
    const kind = this.random.below(10);
    if (kind < 4) void this.workWithFiles((files) => comment(ticket, text, files), text);
    else if (kind < 6) void this.workWithFiles((files) => statusChange(ticket, text, files), text);
    else if (kind < 7) this.queue(() => this.timeEntry(ticket, text));
    else if (kind < 8) this.queue(() => parameterEdit(ticket, text));
    else if (ticket.points.length) this.queue(() => check(ticket, ticket.points.pop()));
  }

  /** The server refuses one of tomorrow. Of what it has already it would refuse nothing. */
  private timeEntry(ticket: Ticket, text: string): AsyncAction {
    const entry = timeEntry(ticket, text);
    return this.random.chance(0.3) ? entry.with({ loggedAt: '2099/01/01 12:00' }) : entry;
  }

  private newText(): string {
    return `day ${this.seed}, deed ${++this.lastDeed}.`;
  }

  private setClockBack(): void {
    vi.setSystemTime(Date.now() - this.random.below(7_200_000));
  }

  private async workWithFiles(
    build: (files: QueuedActionFile[]) => AsyncAction,
    text: string,
  ): Promise<void> {
    const [queue, sql] = [this.phone.get(AsyncActionsQueue), this.phone.get(SqlService)];
    const copying = this.phone.get(ActionFilesService).copyFiles(pickedFiles(this.random, text));
    // The form closes without an action when its agent is signed out.
    const files = await copying.catch(() => undefined);
    if (files) this.queue(() => build(files), queue, sql);
  }

  private queue(
    build: () => AsyncAction,
    queue = this.phone.get(AsyncActionsQueue),
    sql = this.phone.get(SqlService),
  ): void {
    // Nobody does two things within a millisecond.
    vi.advanceTimersByTime(1);
    const action = build();
    queue.add(action);
    this.noteStored(this.book.add(action, this.agent), sql);
  }

  /** Writes take place in their order: when the next one is done, so is the action's. */
  private noteStored(deed: Deed, sql: SqlService): void {
    const { disk } = this.phone;
    const refused = disk.refusedWrites;
    sql
      .transaction(() => Promise.resolve())
      .then(() => (deed.isStored ||= disk.refusedWrites === refused), ignored);
  }

  private async disturb(): Promise<void> {
    if (this.phone.isWaiting) return;
    const fault = {
      path: this.random.pick(PATHS),
      times: this.random.between(1, 6),
      ...this.random.pick(FAULTS),
    };
    await this.server.control.disturb(fault);
    // The server takes its own time for it, in which other things would happen at every repetition.
    while (this.phone.isWaiting) await this.phone.turn();
  }

  private pick(
    states: readonly AsyncActionState[],
    types: readonly AsyncActionType[] = Object.values(AsyncActionType),
  ): AsyncAction | undefined {
    const { actionsList } = this.phone.get(AsyncActionsQueue);
    const actions = actionsList
      .map(({ value }) => value)
      .filter(({ state, type }) => states.includes(state) && types.includes(type));
    return actions.length ? this.random.pick(actions) : undefined;
  }

  private retry(): void {
    const action = this.pick([AsyncActionState.ERROR]);
    if (action) this.change('handleRetry', action).catch(ignored);
  }

  private edit(): void {
    const action = this.pick(WAITING);
    if (!action) return;
    this.book.move(action);
    this.change('handleEdit', action).catch(ignored);
  }

  /** In a cellar the agent corrects one action again and again, be it one whose answer got lost. */
  private async changeMind(): Promise<void> {
    const action = this.pick([...WAITING, AsyncActionState.ERROR], CORRECTABLE);
    if (!action || this.openForms.size) return;
    this.phone.network.switch(false);
    let deed = this.book.of(action);
    for (let times = this.random.between(1, 3); times > 0; times--) {
      this.book.move(deed.action);
      void this.change('handleEdit', deed.action).catch(ignored);
      for (let turn = 0; turn < 20 && this.openForms.size; turn++) await this.phone.turn();
      deed = deed.successor ?? deed;
    }
  }

  private async change(how: 'handleRetry' | 'handleEdit', action: AsyncAction): Promise<void> {
    const [queue, sql] = [this.phone.get(AsyncActionsQueue), this.phone.get(SqlService)];
    const deed = this.book.of(action);
    if (this.openForms.has(deed)) return;
    this.openForms.add(deed);
    const closing = this.phone.get(AsyncActionsRetryService)[how](action);
    await closing.finally(() => this.openForms.delete(deed));

    const { successor } = deed;
    if (successor && queue.actionsList.some(({ value }) => value.id === successor.action.id)) {
      this.noteStored(successor, sql);
    }
  }

  private cancel(): void {
    const action = this.pick([...WAITING, AsyncActionState.ERROR]);
    if (action) this.giveUp(action).catch(ignored);
  }

  private async restart(): Promise<void> {
    this.phone.kill();
    this.openForms.clear();
    // Without room for its own tables no app starts.
    this.phone.disk.isFull = false;
    await this.phone.open(this.agent);
  }

  private async changeAgent(): Promise<void> {
    const isForced = this.random.chance(0.7);
    this.phone.disk.isFull = false;
    await this.phone.signOut(this.agent, isForced);
    this.openForms.clear();
    if (!isForced) {
      this.book.deeds.filter(({ agent }) => agent === this.agent).forEach((deed) => (deed.isGivenUp = true));
    }
    this.agent = this.random.pick(this.agents);
    await this.phone.signIn(this.agent);
    if (this.random.chance(0.5)) await this.phone.get(FilesStorageService).clear();
  }

  /** The agent looks at the form for a while, and gives up or sends the action in another form. */
  private async correct(action: AsyncAction): Promise<AsyncAction | undefined> {
    const session = this.phone.get(SignedInSession);
    const { ended } = session;
    const givesUp = !this.isOver && this.random.chance(0.5);
    if (!this.isOver) await delay(this.random.below(5000));
    const deed = this.book.of(action);
    // A sign-out closes the form.
    if (givesUp || ended.aborted) return undefined;
    const text = this.newText();
    // The form stays open when a file can't be copied, and the agent leaves it.
    const corrected = await correctInForm(action, text, this.morePictures(action, text)).catch(
      () => undefined,
    );
    if (!corrected) return undefined;
    deed.isRepeatedKnowingly = isToldOfEarlierVersion(action);
    deed.successor = this.book.add(corrected, deed.agent);
    deed.successor.isMoved = true;
    return corrected;
  }

  private morePictures({ type }: AsyncAction, text: string): FileInfo[] {
    const mayHaveFiles = type === AsyncActionType.ISSUE_STATUS_CHANGE && this.random.chance(0.4);
    return mayHaveFiles ? pickedFiles(this.random, text) : [];
  }

  /** The network and the server are well, and the agent sends again what failed. */
  private async sendAll(): Promise<void> {
    const queue = this.phone.get(AsyncActionsQueue);
    for (let attempt = 0; attempt < 40; attempt++) {
      if (!(await this.isIdle(queue))) break;
      if (!queue.actionsList.length) return;
      for (const { value: action } of queue.actionsList) {
        if (action.state !== AsyncActionState.ERROR) continue;
        // The ticket can't take the status any more, because one before it was cancelled.
        if (attempt > 1 && action.errorCode === 'status_change_validation_error') await this.giveUp(action);
        else await this.change('handleRetry', action);
      }
    }
    const left = queue.actionsList.map(
      ({ value: { type, state, errorCode } }) => `${type} ${state} ${errorCode}`,
    );
    this.faults.push(`stuck: ${left.join(', ')}`);
  }

  private async giveUp(action: AsyncAction): Promise<void> {
    this.book.of(action).isGivenUp = true;
    this.book.move(action);
    await this.phone.get(AsyncActionsQueue).remove(action);
  }

  /** Whether the forms are closed and the queue comes to an end of what it can send. */
  private async isIdle(queue: AsyncActionsQueue): Promise<boolean> {
    for (let turn = 0; turn < 300; turn++) {
      const actions = queue.actionsList.map(({ value }) => value);
      const isBusy =
        this.openForms.size || actions.some(({ state }) => state === AsyncActionState.IN_PROGRESS);
      if (!isBusy && !this.phone.isWaiting && !nextAction(actions)) return true;
      await this.phone.turn();
    }
    return false;
  }
}

function isToldOfEarlierVersion(action: AsyncAction): boolean {
  return JSON.stringify([action.errorCode, 'errors' in action && action.errors]).includes('earlier');
}

/** What an app that was killed meanwhile has to say. */
const ignored = () => undefined;

const times = <T>(count: number, item: T): T[] => Array<T>(count).fill(item);
