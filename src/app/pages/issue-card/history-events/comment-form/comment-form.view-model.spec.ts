import { createEnvironmentInjector, EnvironmentInjector } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { CurrentUserProvider } from '@app/core/session/current-user.provider';
import { SignedInSession } from '@app/core/session/signed-in-session';
import { SettingsModel } from '@app/core/settings/settings.model';
import { UserService } from '@app/core/settings/user.service';
import { LoaderProvider } from '@app/core/ui/loader.provider';
import { ToastsService } from '@app/core/ui/toasts.service';
import { FormFilesService } from '@app/modals/add-attachment/form-files.service';
import type { Issue } from '@app/models/issue';
import type { CommentCreateAsyncAction } from '@app/models/offline-actions/comment-create.async-action';
import { FileInfoService } from '@app/services/files/file-info.service';
import { ActionFilesService } from '@app/services/offline-actions/action-files.service';
import { AsyncActionsQueue } from '@app/services/offline-actions/async-actions.queue';
import { PermissionsService } from '@app/services/permissions/permissions.service';
import { AsyncUploadQueue } from '@kit/attachments/async-upload-queue';
import type { FileInfo } from '@kit/attachments/attachment-upload';
import { fakeFile } from '@kit/attachments/upload-server.fake';
import { KitServicesFake } from '@kit/testing/kit-services.fake';
import { provideTranslateService } from '@ngx-translate/core';
import { CommentDrafts } from './comment-drafts';
import { CommentFormViewModel } from './comment-form.view-model';
import type { MentionGroup } from './mention-group';

const LIMIT = 10 * 1024 * 1024;

const issue = { sequential_id: 12, title: 'Pump' } as Issue;

describe('CommentFormViewModel', () => {
  let queued: CommentCreateAsyncAction[];
  let dropped: FileInfo[];
  let permissions: string[];
  let toasts: number;
  let loaders: number;
  /** The form waits for these promises while it copies and stores files. */
  let copying: Promise<void>;
  let storing: Promise<void>;
  const searches: { search: string; answer: (groups?: MentionGroup[]) => void }[] = [];

  beforeEach(() => {
    [queued, dropped, toasts, loaders] = [[], [], 0, 0];
    permissions = ['add_comments', 'add_public_comments'];
    copying = storing = Promise.resolve();
  });

  const held = () => {
    let settle!: { resolve: () => void; reject: (error: Error) => void };
    const work = new Promise<void>((resolve, reject) => (settle = { resolve, reject }));
    return { work, ...settle };
  };

  const open = (initialFile?: Partial<FileInfo>) => {
    const copyFiles = async (files: FileInfo[]) => {
      await copying;
      return files.map((file) => ({ id: file.id, file, fileName: `1_${file.name}` }));
    };
    TestBed.configureTestingModule({
      providers: [
        CommentFormViewModel,
        AsyncUploadQueue,
        provideTranslateService(),
        new KitServicesFake().provide(),
        {
          provide: PermissionsService,
          useValue: { hasPermission: (name: string) => permissions.includes(name) },
        },
        { provide: SettingsModel, useValue: { getSetting: () => true } },
        { provide: CurrentUserProvider, useValue: { user: { id: 4, sequential_id: 2, name: 'Anna' } } },
        { provide: FileInfoService, useValue: { isImageType: (type: string) => type === 'image/jpeg' } },
        { provide: FormFilesService, useValue: { drop: (files: FileInfo[]) => dropped.push(...files) } },
        { provide: ActionFilesService, useValue: { copyFiles } },
        {
          provide: AsyncActionsQueue,
          useValue: {
            add: (action: CommentCreateAsyncAction) => queued.push(action),
            whenStored: () => storing,
          },
        },
        { provide: ToastsService, useValue: { showErrorToast: () => toasts++ } },
        {
          provide: LoaderProvider,
          useValue: { during: (work: () => unknown) => (loaders++, work()) },
        },
        {
          provide: UserService,
          useValue: {
            loadAtwhoData: (_: number, search: string) =>
              new Promise((answer) => searches.push({ search, answer })),
          },
        },
      ],
    });
    const viewModel = TestBed.inject(CommentFormViewModel);
    const fileInfo = { name: 'act.pdf', size: 1, type: 'application/pdf', ...initialFile };
    viewModel.init(issue, initialFile && [{ fileInfo }]);
    return viewModel;
  };
  const photo = (name: string, size = 1) => fakeFile(name, { size }).fileInfo;

  it.each([
    ['  two\nlines ', [], '  two<br>lines '],
    [' ', ['a.jpg'], 'pages.history-events.new-comment-form.files-added'],
    ['with a file', ['a.jpg', 'b.pdf'], 'with a file'],
  ])('queues %j with %j', async (text, names, content) => {
    const viewModel = open();
    expect(viewModel.submitBlocked()).toBe(true);
    viewModel.onTextChange(text);
    viewModel.addFiles(names.map((name) => photo(name)));
    expect(await viewModel.submit()).toBe(true);
    expect(queued).toMatchObject([{ content, isPublic: true, issueSequentialId: 12, issueTitle: 'Pump' }]);
    expect(queued[0].files.map(({ historyEventAttachment }) => historyEventAttachment.fileName)).toEqual(
      names,
    );
    expect([viewModel.submitBlocked(), viewModel.controlsRowVisible()]).toEqual([true, false]);
    expect(dropped).toEqual([]);
  });

  it('keeps a comment until the phone has it, queues it once, and leaves what is added meanwhile', async () => {
    const viewModel = open();
    const [copy, store] = [held(), held()];
    [copying, storing] = [copy.work, store.work];
    viewModel.onTextChange('first');
    viewModel.addFiles([photo('a.jpg')]);
    const sending = viewModel.submit();
    expect(viewModel.newEvent()).toMatchObject({ text: 'first', files: [{ name: 'a.jpg' }] });
    viewModel.onTextChange('first, second');
    viewModel.addFiles([photo('b.jpg')]);
    expect(await viewModel.submit()).toBe(false);
    copy.resolve();
    await vi.waitFor(() => expect(queued.map(({ content }) => content)).toEqual(['first']));
    expect(viewModel.newEvent().text).toBe('first, second');

    store.resolve();
    expect(await sending).toBe(true);
    expect(viewModel.newEvent()).toMatchObject({ text: ', second', files: [{ name: 'b.jpg' }] });
    expect(viewModel.submitBlocked()).toBe(false);
    expect(dropped).toEqual([]);
  });

  it('leaves the comment in the form when its files can not be copied', async () => {
    const viewModel = open();
    copying = Promise.reject(new Error('full'));
    viewModel.onTextChange('first');
    viewModel.addFiles([photo('a.jpg')]);
    expect(await viewModel.submit()).toBe(false);
    expect([queued, toasts]).toEqual([[], 1]);
    expect(viewModel.newEvent()).toMatchObject({ text: 'first', files: [{ name: 'a.jpg' }] });
    expect(viewModel.submitBlocked()).toBe(false);
  });

  it.each([
    [true, 'second'],
    [false, 'first\nsecond'],
  ])('drafts only what is not sent when the page closes meanwhile (copied: %s)', async (isCopied, text) => {
    open();
    const page = createEnvironmentInjector([CommentFormViewModel], TestBed.inject(EnvironmentInjector));
    const viewModel = page.get(CommentFormViewModel);
    viewModel.init(issue);
    const copy = held();
    copying = copy.work;
    viewModel.onTextChange('first');
    const sending = viewModel.submit();
    viewModel.onTextChange('second');
    page.destroy();
    if (isCopied) copy.resolve();
    else copy.reject(new Error('full'));
    await sending;
    expect(TestBed.inject(CommentDrafts).take(12)?.text).toBe(text);
  });

  it('keeps a comment that comes back after the agent left with the next one half written', () => {
    open();
    const { ended } = TestBed.inject(SignedInSession);
    const draft = (text: string, file: string) => ({
      ...{ text, isPublic: false, sendToPartner: false, publicForPartner: false },
      files: [photo(file)],
    });
    const drafts = TestBed.inject(CommentDrafts);
    drafts.keep(12, draft('second', 'b.jpg'), ended);
    drafts.keep(12, draft('first', 'a.jpg'), ended);
    expect(drafts.take(12)).toMatchObject({
      text: 'first\nsecond',
      files: [{ name: 'a.jpg' }, { name: 'b.jpg' }],
    });
  });

  it.each([
    [LIMIT, 0],
    [LIMIT + 1, 1],
  ])('copies %i bytes under %i loaders', async (size, expected) => {
    const viewModel = open();
    viewModel.addFiles([photo('a.jpg', size - 1), photo('b.jpg', 1)]);
    await viewModel.submit();
    expect(loaders).toBe(expected);
  });

  it('follows its gallery, and keeps what is not sent for the agent alone', () => {
    const viewModel = open();
    viewModel.onTextChange('half a');
    viewModel.addFiles([photo('a.jpg'), photo('b.jpg')]);
    viewModel.uploadQueue.deleteItemFromQueue(viewModel.uploadQueue.items[0]);
    expect(dropped).toMatchObject([{ name: 'a.jpg' }]);

    viewModel.ngOnDestroy();
    viewModel.init(issue);
    expect(viewModel.newEvent()).toMatchObject({ text: 'half a', files: [{ name: 'b.jpg' }] });

    TestBed.inject(SignedInSession).renew();
    viewModel.ngOnDestroy();
    viewModel.init(issue);
    expect(viewModel.newEvent()).toMatchObject({ text: '', files: [] });
    expect(dropped).toMatchObject([{ name: 'a.jpg' }, { name: 'b.jpg' }]);
  });

  it('starts with a printed form that is on the server already', async () => {
    permissions = ['add_comments'];
    const viewModel = open({ id: 31 });
    expect([viewModel.submitBlocked(), viewModel.controlsRowVisible()]).toEqual([false, false]);
    await viewModel.submit();
    expect(queued).toMatchObject([
      { isPublic: false, files: [{ id: 31, historyEventAttachment: { file: null } }] },
    ]);
  });

  it('lists whom the text may mention, as long as it still ends with the search', async () => {
    const viewModel = open();
    const groups = [{ name: 'Employees', users: [{ id: '@ivanov', name: 'Ivan Ivanov', is_user: true }] }];
    const type = (text: string, search: string) => {
      viewModel.onTextChange(text);
      return viewModel.searchUsers(search);
    };
    const early = type('Ask @I', 'I');
    const late = type('Ask @Iva', 'Iva');
    searches
      .splice(0)
      .reverse()
      .forEach(({ answer }) => answer(groups));
    await Promise.all([early, late]);
    expect([viewModel.isUsersListShown(), viewModel.mentionSearchString()]).toEqual([true, 'Iva']);

    viewModel.onUserClick(groups[0].users[0]);
    expect(viewModel.newEvent().text).toBe('Ask @ivanov ');
    expect(viewModel.isUsersListShown()).toBe(false);

    const again = type('Ask @', '');
    searches.splice(0).forEach(({ answer }) => answer(groups));
    await again;
    expect(viewModel.isUsersListShown()).toBe(true);
    viewModel.onTextChange('Ask @ the desk');
    expect(viewModel.isUsersListShown()).toBe(false);
  });
});
