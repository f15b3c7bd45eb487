import { TestBed } from '@angular/core/testing';
import { By } from '@angular/platform-browser';
import { AndroidTakePhotoService } from '@app/modals/camera-preview/android-take-photo.service';
import { CapturesService } from '@app/services/files/captures.service';
import { ChooseFilesService } from '@app/services/files/choose-files.service';
import { FileInfoService } from '@app/services/files/file-info.service';
import { SettingsModel } from '@app/core/settings/settings.model';
import { CurrentUserProvider } from '@app/core/session/current-user.provider';
import { LoaderProvider } from '@app/core/ui/loader.provider';
import { OverlayControllerFake } from '@app/core/ui/overlay-controller.fake';
import { ToastsService } from '@app/core/ui/toasts.service';
import { ModalController } from '@ionic/angular/modal-controller';
import { LibAlertComponent } from '@kit/alerts/lib-alert.component';
import { fakeFile } from '@kit/attachments/upload-server.fake';
import type { FileInfo } from '@kit/attachments/attachment-upload';
import { KitServicesFake } from '@kit/testing/kit-services.fake';
import { provideTranslateService } from '@ngx-translate/core';
import { AddAttachmentModalComponent } from './add-attachment-modal.component';

describe('AddAttachmentModalComponent', () => {
  const file = (name: string, isTooBig = false): FileInfo =>
    fakeFile(name, { isTooBig, localURL: `file:///${name}` }).fileInfo;
  const released: FileInfo[] = [];
  const discarded: (string | undefined)[] = [];
  const toasts: string[] = [];
  let chosen: FileInfo[];
  let modals: OverlayControllerFake;

  const open = async (user = { can_attach_files_from_mobile_storage: true }) => {
    modals = new OverlayControllerFake();
    TestBed.configureTestingModule({
      providers: [
        provideTranslateService(),
        { provide: ModalController, useValue: modals },
        new KitServicesFake().provide(),
        { provide: CurrentUserProvider, useValue: { user } },
        { provide: SettingsModel, useValue: { getMaxFileSizeInMB: () => 10 } },
        { provide: LoaderProvider, useValue: { during: (work: () => unknown) => work() } },
        { provide: ToastsService, useValue: { showErrorToast: () => toasts.push('error') } },
        { provide: ChooseFilesService, useValue: { chooseFile: () => Promise.resolve(['picked']) } },
        {
          provide: AndroidTakePhotoService,
          useValue: { takePhoto: () => Promise.resolve({ uri: 'file:///photo.jpg' }) },
        },
        {
          provide: CapturesService,
          useValue: { discard: (uri: string) => Promise.resolve(discarded.push(uri)) },
        },
        {
          provide: FileInfoService,
          useValue: {
            isImageType: (type: string) => type === 'image/jpeg',
            prepareFiles: () => Promise.resolve(chosen),
            getFileByURI: () => Promise.reject(new Error('unreadable')),
            releasePreviewUrl: (dropped: FileInfo) => released.push(dropped),
          },
        },
      ],
    });
    const fixture = TestBed.createComponent(AddAttachmentModalComponent);
    const page = fixture.nativeElement as HTMLElement;
    const answers: unknown[] = [];
    const modal = Object.assign(document.createElement('ion-modal'), {
      dismiss: (data: unknown) => Promise.resolve(answers.push(data)),
    });
    modal.append(page);
    await fixture.whenStable();
    return {
      fixture,
      page,
      answers,
      tap: async (selector: string) => {
        page.querySelector<HTMLElement>(selector)!.click();
        await fixture.whenStable();
      },
      names: () => Array.from(page.querySelectorAll('.selected .name'), ({ textContent }) => textContent),
    };
  };

  beforeEach(() => [released, discarded, toasts].forEach((list) => (list.length = 0)));

  it('hands over only what can be sent, with its previews', async () => {
    const { tap, names, answers, fixture } = await open();
    const alert = fixture.debugElement.query(By.directive(LibAlertComponent))
      .componentInstance as LibAlertComponent;
    chosen = [file('a.jpg'), file('film.mp4', true)];
    await tap('[data-testid=choose-files]');
    chosen = [file('b.jpg'), file('plan.pdf', true)];
    await tap('[data-testid=choose-files]');
    expect(names()).toEqual(['film.mp4', 'plan.pdf', 'a.jpg', 'b.jpg']);

    await tap('[data-testid=add-files]');
    expect(answers).toEqual([]);
    expect(alert.isOpen()).toBe(true);

    await tap('.selected lib-icon-button');
    await tap('.selected lib-icon-button');
    expect(released.map(({ name }) => name)).toEqual(['film.mp4', 'plan.pdf']);
    await tap('[data-testid=add-files]');
    expect(answers).toEqual([[file('a.jpg'), file('b.jpg')]]);
    fixture.destroy();
    expect(released).toHaveLength(2);
  });

  it('shows the tapped photo among the others', async () => {
    const { tap } = await open();
    chosen = [file('a.jpg'), file('plan.pdf'), file('b.jpg')];
    await tap('[data-testid=choose-files]');
    await tap('li:nth-child(2) lib-file-widget');
    await tap('li:nth-child(3) lib-file-widget');
    await vi.waitFor(() => expect(modals.open).toHaveLength(1));
    expect(modals.open[0].options['componentProps']).toEqual({
      photoUrls: ['blob:a.jpg', 'blob:b.jpg'],
      initialIndex: 1,
    });
  });

  it('leaves nothing behind when the agent goes back, whichever way', async () => {
    const { tap, fixture } = await open();
    chosen = [file('a.jpg'), file('b.jpg')];
    await tap('[data-testid=choose-files]');
    fixture.destroy();
    expect(released).toEqual(chosen);
    expect(discarded).toEqual(['file:///a.jpg', 'file:///b.jpg']);
  });

  it('tells the agent what could not be read, and keeps no such capture', async () => {
    const { tap, names } = await open();
    chosen = [];
    await tap('[data-testid=choose-files]');
    await tap('[data-testid=take-photo]');
    expect(toasts).toHaveLength(2);
    expect(discarded).toEqual(['file:///photo.jpg']);
    expect(names()).toEqual([]);
  });

  it('offers the phone’s files only to those who may take them', async () => {
    const { page } = await open({ can_attach_files_from_mobile_storage: false });
    expect(page.querySelectorAll('.source')).toHaveLength(1);
  });
});
