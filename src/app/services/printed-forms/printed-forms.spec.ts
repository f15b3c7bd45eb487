import { TestBed } from '@angular/core/testing';
import { ErrorTrackerService } from '@app/core/error-tracker/error-tracker.service';
import { NetworkService } from '@app/core/network/network.service';
import { SignedInSession } from '@app/core/session/signed-in-session';
import { OpenScreen } from '@app/core/ui/open-screen';
import { type AppToastOptions, ToastsService } from '@app/core/ui/toasts.service';
import { WebsocketService } from '@app/core/websocket/websocket.service';
import { type GenerationAnswer, PrintedFormsApiSource } from '@app/data/api-sources/printed-forms.api-source';
import { StaticFilesApiSource } from '@app/data/api-sources/static-files.api-source';
import { AttachmentOpener } from '@app/services/files/attachment-opener';
import { FilesManagerService } from '@app/services/files/files-manager.service';
import type { Outcome } from '@kit/http/outcome';
import { TranslateService } from '@ngx-translate/core';
import { Subject } from 'rxjs';
import { AsyncDownloadUseCase } from './async-download.use-case';
import { AttachToCommentUseCase } from './attach-to-comment.use-case';

const FILE = { fileUrl: 'https://files.test/1', fileName: '../report.pdf' };
const ATTACHMENT = { id: 5, fileName: 'report.pdf', fileSize: 10, fileType: 'application/pdf' };

/** The server as far as printed forms go, and what the agent sees of them. */
const GENERATING: Outcome<GenerationAnswer> = {
  kind: 'done',
  answer: { responseChannelAddress: '/forms/1' },
};

class World {
  isReachable = true;
  outcome: Outcome<GenerationAnswer> = GENERATING;
  data: Blob | null = new Blob(['pdf']);
  readonly heard = new Map<string, (message: unknown) => void>();
  readonly ring = { percent: 0, cancel: new Subject<void>() };
  readonly messages: string[] = [];
  readonly saved: string[] = [];
  progressToasts = 0;
  open?: () => void;
  readonly screen = new AbortController();

  private readonly start = () => Promise.resolve(this.outcome);

  readonly providers = [
    {
      provide: WebsocketService,
      useValue: {
        connect: () => (this.isReachable ? Promise.resolve() : new Promise(() => undefined)),
        subscribe: (name: string, handler: (message: unknown) => void) => this.heard.set(name, handler),
        unsubscribe: (name: string) => this.heard.delete(name),
      },
    },
    {
      provide: PrintedFormsApiSource,
      useValue: { startGeneration: this.start, startGenerationAsTempAttachment: this.start },
    },
    {
      provide: StaticFilesApiSource,
      useValue: { downloadFile: () => Promise.resolve({ data: this.data }) },
    },
    {
      provide: ToastsService,
      useValue: {
        showDownloadToast: () => {
          this.progressToasts++;
          const dismiss = () => Promise.resolve(this.progressToasts--);
          return Promise.resolve({ loader: { instance: this.ring }, dismiss });
        },
        showErrorToast: ({ message }: AppToastOptions) => this.tell(message),
        showActionCompleteToast: ({ message, buttons }: AppToastOptions) => {
          this.open = (buttons![0] as { handler: () => void }).handler;
          return this.tell(message);
        },
      },
    },
    {
      provide: FilesManagerService,
      useValue: {
        filesDirectoryUri: 'files/',
        save: (name: string) => Promise.resolve(this.saved.push(name)),
      },
    },
    {
      provide: AttachmentOpener,
      useValue: { openFileFromSystemHandler: () => (uri: string) => Promise.resolve(this.saved.push(uri)) },
    },
    { provide: ErrorTrackerService, useValue: { sendError: (error: unknown) => this.tell(String(error)) } },
    { provide: NetworkService, useValue: { hasConnection: () => true } },
    { provide: OpenScreen, useValue: this.screen },
    { provide: TranslateService, useValue: { instant: (key: string) => key.split('.').at(-1) } },
  ];

  private tell(message = ''): Promise<void> {
    this.messages.push(message);
    return Promise.resolve();
  }
}

describe('printed forms', () => {
  let world: World;

  beforeEach(() => {
    vi.useFakeTimers();
    world = new World();
    TestBed.configureTestingModule({ providers: world.providers });
  });
  afterEach(() => vi.useRealTimers());

  const download = () => {
    const useCase = TestBed.inject(AsyncDownloadUseCase);
    let isInProgress = false;
    useCase.operationInProgress$.subscribe((value) => (isInProgress = value));
    void useCase.execute(7, 1);
    expect(isInProgress).toBe(true);
    return () => isInProgress;
  };
  const attach = () => TestBed.inject(AttachToCommentUseCase).execute(7, 1);
  const seconds = (count: number) => vi.advanceTimersByTimeAsync(count * 1000);

  it('shows how far the file is, hears its first announcement only, and keeps it when the agent opens it', async () => {
    const isInProgress = download();
    await seconds(9);
    expect(world.ring.percent).toBe(11);
    const announce = world.heard.get('/forms/1')!;
    announce(FILE);
    announce({ ...FILE, fileName: 'second.pdf' });
    await seconds(0);
    expect([isInProgress(), world.messages, world.heard.size]).toEqual([false, ['download-success'], 0]);
    expect([world.saved, world.progressToasts]).toEqual([[], 0]);
    world.open!();
    await seconds(0);
    expect(world.saved).toEqual(['report.pdf', 'files/report.pdf']);
  });

  it('never takes the name of a file in which the app keeps its records', async () => {
    download();
    await seconds(9);
    world.heard.get('/forms/1')!({ ...FILE, fileName: 'loki__wexlon-mobile.7.v2.json' });
    await seconds(0);
    world.open!();
    await seconds(0);
    expect(world.saved[0]).toBe('loki__wexlon-mobile.7.v2.json.pdf');
  });

  it.each<[string, Partial<World>, unknown, number, string]>([
    ['the server announces nothing', {}, undefined, 62, 'cannot-generate'],
    ['the real-time server is out of reach', { isReachable: false }, undefined, 15, 'cannot-generate'],
    ['no channel is named', { outcome: { kind: 'lost' } }, undefined, 0, 'cannot-generate'],
    [
      'the server refuses',
      { outcome: { kind: 'refused', reasons: ['No form'], answer: null } },
      undefined,
      0,
      'No form',
    ],
    ['the announcement can not be read', {}, { fileUrl: 'file:///data' }, 0, 'cannot-download'],
    ['the file can not be had', { data: null }, FILE, 0, 'cannot-download'],
  ])('tells why there is no file when %s', async (_, changes, message, wait, reason) => {
    Object.assign(world, changes);
    const isInProgress = download();
    await seconds(0);
    if (message) world.heard.get('/forms/1')!(message);
    if (wait) {
      await seconds(wait - 0.1);
      expect(isInProgress()).toBe(true);
    }
    await seconds(0.1);
    expect([world.messages, isInProgress(), world.heard.size]).toEqual([[reason], false, 0]);
    expect(world.progressToasts).toBe(0);
  });

  it.each([
    ['cancels', () => world.ring.cancel.next()],
    ['signs out', () => TestBed.inject(SignedInSession).renew()],
  ])('says nothing more when the agent %s', async (_, end) => {
    const isInProgress = download();
    await seconds(5);
    end();
    await seconds(90);
    expect([world.messages, isInProgress(), world.heard.size, world.progressToasts]).toEqual([
      [],
      false,
      0,
      0,
    ]);
  });

  it('makes a file that a comment can carry, or tells why not, unless the agent has left', async () => {
    const attached = attach();
    await seconds(29);
    world.heard.get('/forms/1')!(ATTACHMENT);
    const file = { id: 5, name: 'report.pdf', size: 10, type: 'application/pdf' };
    expect(await attached).toEqual(file);

    const unheard = attach();
    await seconds(30);
    expect(await unheard).toBeUndefined();
    world.outcome = { kind: 'failed', status: 500 };
    expect(await attach()).toBeUndefined();
    expect(world.messages).toEqual(['cannot-generate', 'cannot-start']);

    world.outcome = GENERATING;
    const abandoned = attach();
    await seconds(1);
    world.screen.abort();
    expect(await abandoned).toBeUndefined();
    expect([world.messages.length, world.heard.size]).toEqual([2, 0]);
  });
});
