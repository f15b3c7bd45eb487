import type { ServerAnswer } from '@kit/http/http-client-result';
import { recordIn } from '@app/core/records/record-answer';
import { type HttpClientChangeOptions, HttpClientService } from '@kit/http/http-client.service';
import type { EnvironmentProviders, Provider } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { databaseInMemory } from '@app/core/database/database-in-memory.fake';
import { DbService } from '@app/core/database/db.service';
import { SqlService } from '@app/core/database/sql.service';
import { RequestService } from '@app/core/http/request.service';
import { ToastsService } from '@app/core/ui/toasts.service';
import { DeviceFiles } from '@device/files/device-files';
import { DeviceFilesFake } from '@device/files/device-files.fake';
import { DeviceNetwork } from '@device/network/device-network';
import { DeviceNetworkFake } from '@device/network/device-network.fake';
import { isNoAnswer, type Outcome, outcomeOf } from '@kit/http/outcome';
import { TranslateService } from '@ngx-translate/core';

interface Request {
  verb: string;
  path: string;
  params?: unknown;
}

/**
 * What a repository stands between: a server whose answers a test chooses, and the agent's stores in memory. The
 * two REST clients answer as the real ones do while the device is offline or the server fails.
 */
export class ServerAndCopiesFake {
  readonly network = new DeviceNetworkFake();
  readonly requests: Request[] = [];
  readonly errors: unknown[] = [];
  /** Why changes were refused, as the agent was told, and "unanswered" for each that got no answer. */
  readonly refusals: unknown[] = [];
  offlineToasts = 0;
  answer: unknown;
  isFailing = false;
  /** Holds all answers back until it is done. */
  silence = Promise.resolve();

  readonly providers: (Provider | EnvironmentProviders)[] = [
    ...databaseInMemory(undefined, (error) => this.errors.push(error)),
    { provide: DeviceFiles, useClass: DeviceFilesFake },
    { provide: DeviceNetwork, useValue: this.network },
    { provide: RequestService, useValue: this.olderClient() },
    { provide: HttpClientService, useValue: this.newerClient() },
    { provide: TranslateService, useValue: { instant: (key: string) => key } },
    { provide: ToastsService, useValue: { showErrorToast: () => this.countToast() } },
  ];

  /** Starts the app of an agent who has nothing stored yet. */
  async start(): Promise<void> {
    TestBed.resetTestingModule().configureTestingModule({ providers: this.providers });
    await TestBed.inject(SqlService).openDbConnection(1);
    await TestBed.inject(DbService).initDb(1);
  }

  async offline<T>(read: () => Promise<T>): Promise<T> {
    this.network.switch(false);
    try {
      return await read();
    } finally {
      this.network.switch(true);
    }
  }

  private olderClient(): Partial<Record<keyof RequestService, unknown>> {
    const get = (path: string, params?: unknown) => this.send('get', path, params);
    return {
      ...this.changes(),
      get: async (path: string, params?: unknown) => (await get(path, params)).data ?? undefined,
      getRecord: async (path: string) => recordIn(await get(path)),
    };
  }

  private newerClient(): Partial<Record<keyof HttpClientService, unknown>> {
    return { ...this.changes(), get: (path: string, params?: unknown) => this.send('get', path, params) };
  }

  private changes() {
    const change =
      (verb: string) =>
      async (path: string, body: unknown, options: HttpClientChangeOptions = {}): Promise<Outcome> => {
        const answer = await this.send(verb, path, body);
        const isNone = answer.status === 200 && isNoAnswer(answer.data, options.isAnswer);
        const outcome = outcomeOf(isNone ? { status: 0, data: null } : answer);
        const { tellsRefusal = !options.errorHandleCodes } = options;
        if (tellsRefusal && outcome.kind === 'refused') this.refusals.push(outcome.reasons);
        if (isNone) this.refusals.push('unanswered');
        return outcome;
      };
    const remove = change('delete');
    return {
      post: change('post'),
      patch: change('patch'),
      postWithAttachments: change('postWithAttachments'),
      delete: (path: string, options?: HttpClientChangeOptions) => remove(path, undefined, options),
    };
  }

  private async send(verb: string, path: string, params?: unknown): Promise<ServerAnswer> {
    if (this.network.connectionType() === 'none') return { status: 0, data: null, errorResponse: null };
    this.requests.push({ verb, path, params });
    await this.silence;
    return this.isFailing
      ? { status: 500, data: null }
      : { status: 200, data: structuredClone(this.answer) ?? null };
  }

  private countToast(): Promise<unknown> {
    this.offlineToasts++;
    return Promise.resolve({ onDidDismiss: () => Promise.resolve() });
  }
}
