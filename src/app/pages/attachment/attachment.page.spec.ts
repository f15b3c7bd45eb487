import { TestBed } from '@angular/core/testing';
import { CurrentUserProvider } from '@app/core/session/current-user.provider';
import { SettingsModel } from '@app/core/settings/settings.model';
import { FormFilesService } from '@app/modals/add-attachment/form-files.service';
import { AttachmentOpener } from '@app/services/files/attachment-opener';
import { fakeFile } from '@kit/attachments/upload-server.fake';
import { KitServicesFake } from '@kit/testing/kit-services.fake';
import { provideTranslateService } from '@ngx-translate/core';
import { AttachmentPage } from './attachment.page';

describe('AttachmentPage', () => {
  it('answers every file with one description and the publicity that it shows', async () => {
    const [photo, film] = [fakeFile('a.jpg').fileInfo, fakeFile('film.mp4', { isTooBig: true }).fileInfo];
    const chosen = [[photo], [film]];
    const drop = vi.fn();
    TestBed.configureTestingModule({
      providers: [
        provideTranslateService(),
        new KitServicesFake().provide(),
        { provide: CurrentUserProvider, useValue: { user: { can_attach_files_from_mobile_storage: true } } },
        { provide: AttachmentOpener, useValue: {} },
        {
          provide: SettingsModel,
          useValue: { getMaxFileSizeInMB: () => 10, getSetting: () => undefined },
        },
        {
          provide: FormFilesService,
          useValue: { drop, chooseFiles: () => Promise.resolve(chosen.shift()) },
        },
      ],
    });
    const fixture = TestBed.createComponent(AttachmentPage);
    const page = fixture.nativeElement as HTMLElement;
    const answers: unknown[] = [];
    const dismiss = (data: unknown) => Promise.resolve(answers.push(data));
    Object.assign(document.createElement('ion-modal'), { dismiss }).append(page);
    const tap = async (selector: string) => {
      page.querySelector<HTMLElement>(selector)!.click();
      await fixture.whenStable();
    };
    await fixture.whenStable();
    const addButton = page.querySelector('[data-testid=add-files]')!;
    expect(addButton.classList).not.toContain('disabled');

    await tap('[data-testid=add-files]');
    expect(page.querySelector('[role=alert]')).not.toBeNull();
    await tap('[data-testid=choose-files]');
    await tap('[data-testid=choose-files]');
    expect(addButton.classList).toContain('disabled');
    await tap('.file:last-of-type lib-icon-button');
    expect(drop).toHaveBeenCalledWith([film]);

    const description = page.querySelector('textarea')!;
    description.value = 'Щит';
    description.dispatchEvent(new Event('input'));
    await tap('[data-testid=add-files]');
    expect(answers).toEqual([[{ fileInfo: photo, description: 'Щит', is_public: false }]]);
  });
});
