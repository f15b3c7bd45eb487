import { TestBed } from '@angular/core/testing';
import { OverlayControllerFake } from '@app/core/ui/overlay-controller.fake';
import { ModalController } from '@ionic/angular/modal-controller';
import { AsyncUploadQueue } from '@kit/attachments/async-upload-queue';
import { fakeFile, UploadServerFake } from '@kit/attachments/upload-server.fake';
import { KitServicesFake } from '@kit/testing/kit-services.fake';
import { provideTranslateService } from '@ngx-translate/core';
import { PinFilesFormComponent } from './pin-files-form.component';

describe('PinFilesFormComponent', () => {
  // A busy machine takes its time to load what the first tap opens.
  beforeAll(async () => {
    await import('@app/modals/add-attachment/add-attachment-modal.component');
  }, 60_000);

  it.each([
    { isAutoUploadDisabled: true, sent: [] },
    { isAutoUploadDisabled: false, sent: ['b.jpg'] },
  ])('adds what was picked to the form’s queue: %o', async ({ isAutoUploadDisabled, sent }) => {
    const modals = new OverlayControllerFake();
    const server = new UploadServerFake();
    TestBed.configureTestingModule({
      providers: [
        provideTranslateService(),
        new KitServicesFake().provide(),
        server.provide(),
        AsyncUploadQueue,
        { provide: ModalController, useValue: modals },
      ],
    });
    const queue = TestBed.inject(AsyncUploadQueue);
    const fixture = TestBed.createComponent(PinFilesFormComponent);
    const count = () =>
      (fixture.nativeElement as HTMLElement).querySelector('[data-testid=files-count]')?.textContent;
    const inputs = { queue, isAutoUploadDisabled, issueSequentialId: 12 };
    Object.entries(inputs).forEach(([name, value]) => fixture.componentRef.setInput(name, value));
    await fixture.whenStable();
    expect(count()).toBeUndefined();

    const pick = async (answer?: unknown) => {
      const button = (fixture.nativeElement as HTMLElement).querySelector<HTMLElement>(
        '[data-testid=pin-files]',
      )!;
      // Gloves tap twice.
      button.click();
      button.click();
      await vi.waitFor(() => expect(modals.open).toHaveLength(1));
      await modals.open[0].dismiss(answer);
      await fixture.whenStable();
    };
    await pick();
    await pick([fakeFile('b.jpg').fileInfo, fakeFile('plan.pdf').fileInfo]);
    await vi.waitFor(() => expect(count()).toBe('2'));
    expect(modals.created).toHaveLength(2);
    expect(modals.created[0].options['componentProps']).toEqual({ issueSequentialId: 12 });
    expect(queue.isAllFilesLoaded()).toBe(isAutoUploadDisabled);
    expect(server.sent).toEqual(sent);
  });
});
