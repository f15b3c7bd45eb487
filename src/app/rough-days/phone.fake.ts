import type { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { databaseInMemory } from '@app/core/database/database-in-memory.fake';
import { DbService } from '@app/core/database/db.service';
import { SqlService } from '@app/core/database/sql.service';
import { ErrorsHandler } from '@app/core/http/errors-handler';
import { RequestService } from '@app/core/http/request.service';
import { SignedInSession } from '@app/core/session/signed-in-session';
import { AlertService } from '@app/core/ui/alert.service';
import { LoaderProvider } from '@app/core/ui/loader.provider';
import { ToastsService } from '@app/core/ui/toasts.service';
import { KIT_BINDINGS } from '@app/kit-bindings';
import { issueFake } from '@app/models/issue.fake';
import type { AsyncAction } from '@app/models/offline-actions/async-action';
import { PermissionsService } from '@app/services/permissions/permissions.service';
import { FilesManagerService } from '@app/services/files/files-manager.service';
import { DeviceFiles } from '@device/files/device-files';
import { DeviceFilesFake } from '@device/files/device-files.fake';
import { DeviceNetwork } from '@device/network/device-network';
import { DeviceNetworkFake } from '@device/network/device-network.fake';
import { DeviceSqliteFake } from '@device/sqlite/device-sqlite.fake';
import type { ModalOptions } from '@ionic/angular';
import { ModalController } from '@ionic/angular/modal-controller';
import { HttpClientService } from '@kit/http/http-client.service';
import { TranslateService } from '@ngx-translate/core';
import axios, { AxiosError, type AxiosAdapter, type InternalAxiosRequestConfig } from 'axios';
import { filter, firstValueFrom } from 'rxjs';
import { AsyncActionsQueue } from '@app/services/offline-actions/async-actions.queue';
import { CORRECTION_FORMS } from '@app/services/offline-actions/correction-forms';
import { Disk } from './disk.fake';

export interface Agent {
  id: number;
  token: string;
}

const send = axios.getAdapter(['http']);

// The adapter reads the files of a form in this way, which jsdom's don't offer.
Object.assign(Blob.prototype, {
  async *stream(this: Blob) {
    yield new Uint8Array(await this.arrayBuffer());
  },
});

/**
 * A phone with the parts of the app that queued actions pass through, on real storage and a real connection.
 * It can lose its network at any moment, and its app can be killed at any moment. Time passes only while no
 * answer is awaited, and then fast.
 */
export class Phone {
  readonly network = new DeviceNetworkFake();
  readonly errors: unknown[] = [];
  readonly files = new DeviceFilesFake();
  readonly disk = new Disk();
  /** How many of the next requests go out and are never heard of again. */
  unanswered = 0;
  private sqlite = this.disk.holds(new DeviceSqliteFake());
  /** Requests without an answer. */
  private readonly awaited = new Set<Promise<unknown>>();
  private life = new AbortController();

  constructor(
    private readonly address: string,
    /** What the agent makes of an action in its form. */
    private readonly correct: (action: AsyncAction) => Promise<AsyncAction | undefined>,
  ) {}

  /** What is still under way of an earlier life of the app never comes to its end. */
  kill(): void {
    this.life.abort();
    // `clearAllTimers` sets the clock back.
    const now = Date.now();
    vi.clearAllTimers();
    vi.setSystemTime(now);
    this.sqlite = this.disk.holds(this.sqlite.restarted());
  }

  async open(agent: Agent): Promise<void> {
    this.life = new AbortController();
    TestBed.resetTestingModule().configureTestingModule({ providers: this.providers() });
    await this.get(SqlService).initialize();
    await this.get(FilesManagerService).initialize();
    await this.signIn(agent);
  }

  async signIn(agent: Agent): Promise<void> {
    const session = this.get(SignedInSession);
    session.renew();
    const client = axios.create({
      baseURL: `${this.address}/mobile/`,
      headers: { Authorization: `Bearer ${agent.token}` },
      adapter: this.adapter(),
      env: { FormData },
    });
    this.get(HttpClientService).initialize(client, { userId: `${agent.id}` }, session.ended);
    // The document store closes the last agent's one by the clock.
    await this.letPass(this.get(DbService).initDb(agent.id));
    await this.get(SqlService).openDbConnection(agent.id);
    await this.get(AsyncActionsQueue).initialize();
  }

  async signOut(agent: Agent, isForced: boolean): Promise<void> {
    this.get(SignedInSession).renew();
    await this.get(AsyncActionsQueue).logout(isForced);
    await this.get(SqlService).closeDbConnection(agent.id);
  }

  get<T>(type: Type<T>): T {
    return TestBed.inject(type);
  }

  get isWaiting(): boolean {
    return this.awaited.size > 0;
  }

  /** Waits for the next answer or, when none is awaited, lets the clock run on. */
  async turn(): Promise<void> {
    if (this.awaited.size) await Promise.race(this.awaited);
    else vi.advanceTimersByTime(500);
    await settled();
  }

  private async letPass(work: Promise<unknown>): Promise<void> {
    let isDone = false;
    void work.finally(() => (isDone = true));
    while (!isDone) {
      vi.advanceTimersByTime(10);
      await settled();
    }
  }

  private providers() {
    const nothing = () => Promise.resolve();
    return [
      KIT_BINDINGS,
      ...databaseInMemory(this.sqlite, (error) => this.errors.push(error)),
      { provide: DeviceFiles, useValue: this.files },
      { provide: DeviceNetwork, useValue: this.network },
      ...this.forms(),
      { provide: PermissionsService, useValue: { hasPermission: () => true, maySee: () => true } },
      { provide: ErrorsHandler, useValue: { handleErrorResponse: nothing } },
      { provide: AlertService, useValue: {} },
      { provide: TranslateService, useValue: { instant: (key: string) => key } },
      {
        provide: ToastsService,
        useValue: { showErrorToast: () => Promise.resolve({ onDidDismiss: nothing }) },
      },
      { provide: LoaderProvider, useValue: { during: (work: () => unknown) => work() } },
    ];
  }

  private forms() {
    const correct = (action: AsyncAction) => this.correct(action);
    const modalOf = ({ componentProps }: ModalOptions) => ({
      present: () => Promise.resolve(),
      onWillDismiss: async () => ({ data: await correct(componentProps!['asyncAction'] as AsyncAction) }),
    });
    class StatusForm {
      execute = (...form: unknown[]) => correct(form[3] as AsyncAction);
    }
    const forms = {
      newTimeEntryModal: () => Promise.resolve(Object),
      openStatusModalUseCase: () => Promise.resolve(StatusForm),
    };
    const answer = () => Promise.resolve(issueFake(1));
    return [
      StatusForm,
      { provide: CORRECTION_FORMS, useValue: forms },
      { provide: ModalController, useValue: { create: modalOf } },
      { provide: RequestService, useValue: { get: answer, getRecord: answer } },
    ];
  }

  private disconnected(): Promise<unknown> {
    return firstValueFrom(this.network.changes$.pipe(filter((change) => change === 'disconnected')));
  }

  private adapter(): AxiosAdapter {
    const { signal: dead } = this.life;
    return async (config) => {
      if (dead.aborted) return never();
      const lost = new AxiosError('Network Error', AxiosError.ERR_NETWORK, config);
      if (this.network.connectionType() === 'none') throw lost;
      if (this.unanswered > 0) {
        this.unanswered--;
        return untilCancelled(config);
      }
      const answer = Promise.race([send(config), this.disconnected().then(() => Promise.reject(lost))]);
      const known = answer.then(
        () => undefined,
        () => undefined,
      );
      this.awaited.add(known);
      void known.then(() => this.awaited.delete(known));
      await known;
      return dead.aborted ? never() : answer;
    };
  }
}

/** The app has to give such a request up itself. */
function untilCancelled(config: InternalAxiosRequestConfig): Promise<never> {
  return new Promise((_, reject) => {
    const cancelled = new AxiosError('canceled', AxiosError.ERR_CANCELED, config);
    config.signal?.addEventListener?.('abort', () => reject(cancelled));
  });
}

const never = () => new Promise<never>(() => undefined);

/** Until everything has happened that waits for nothing but its turn. Reading a file takes several. */
async function settled(): Promise<void> {
  for (let turn = 0; turn < 6; turn++) await new Promise((resolve) => setImmediate(resolve));
}
