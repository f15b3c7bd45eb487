import type { EnvironmentProviders, Provider } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { databaseInMemory } from '@app/core/database/database-in-memory.fake';
import { DbService } from '@app/core/database/db.service';
import { SqlService } from '@app/core/database/sql.service';
import { ErrorsHandler } from '@app/core/http/errors-handler';
import { RequestService } from '@app/core/http/request.service';
import { ToastsService } from '@app/core/ui/toasts.service';
import { DeviceFiles } from '@device/files/device-files';
import { DeviceFilesFake } from '@device/files/device-files.fake';
import { DeviceNetwork } from '@device/network/device-network';
import { DeviceNetworkFake } from '@device/network/device-network.fake';
import { type HttpClientRequestOptions, HttpClientService } from '@kit/http/http-client.service';
import type { HttpClientResult, HttpClientSuccess } from '@kit/http/http-client-result';
import { isRefusal } from '@kit/http/refusal';
import { TranslateService } from '@ngx-translate/core';

interface Request {
  verb: string;
  path: string;
  params?: unknown;
}

type Verb = (path: string, params?: unknown, options?: HttpClientRequestOptions) => Promise<unknown>;

/**
 * What a repository stands between: a server whose answers a test chooses, and the agent's stores in memory. The
 * two REST clients answer as the real ones do while the device is offline or the server fails.
 */
export class ServerAndCopiesFake {
  readonly network = new DeviceNetworkFake();
  readonly requests: Request[] = [];
  readonly errors: unknown[] = [];
  /** What the agent was told of changes that the server refused. */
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
    { provide: RequestService, useValue: this.client((body) => body) },
    { provide: HttpClientService, useValue: this.client(toResult) },
    { provide: ErrorsHandler, useValue: { showRefusal: (body: unknown) => this.tellOnce(body) } },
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

  private client(wrap: (body: unknown) => unknown): Record<string, Verb> {
    const send =
      (verb: string): Verb =>
      async (path, params, options) => {
        const isOnline = this.network.connectionType() !== 'none';
        if (!isOnline) return wrap(undefined);
        this.requests.push({ verb, path, params });
        await this.silence;
        const answer = this.isFailing ? undefined : structuredClone(this.answer);
        const { tellsRefusal = verb !== 'get' && !options?.errorHandleCodes } = options ?? {};
        if (tellsRefusal && isRefusal(answer)) this.tellOnce(answer);
        return wrap(answer);
      };
    const verbs = ['get', 'post', 'patch', 'delete', 'postForm', 'postWithAttachments'];
    return Object.fromEntries(verbs.map((verb) => [verb, send(verb)]));
  }

  private tellOnce(body: unknown): void {
    const isTold = typeof body === 'object' && this.refusals.includes(body);
    if (!isTold) this.refusals.push(body);
  }

  private countToast(): Promise<unknown> {
    this.offlineToasts++;
    return Promise.resolve({ onDidDismiss: () => Promise.resolve() });
  }
}

/** As the newer client answers. */
export const successWith = <T>(data: T): HttpClientSuccess<T> => ({
  ...{ success: true, status: 200, context: {}, isNewHttpClientService: true },
  data,
});

const toResult = (data: unknown): HttpClientResult =>
  data === undefined ? { ...successWith(null), success: false, status: 500 } : successWith(data);
