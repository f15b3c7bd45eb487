import { TestBed } from '@angular/core/testing';
import { ToastController } from '@ionic/angular/toast-controller';
import { OverlayControllerFake } from './overlay-controller.fake';
import { ToastsService } from './toasts.service';

describe('ToastsService', () => {
  let toasts: OverlayControllerFake;
  let service: ToastsService;

  beforeEach(() => {
    toasts = new OverlayControllerFake();
    TestBed.configureTestingModule({ providers: [{ provide: ToastController, useValue: toasts }] });
    service = TestBed.inject(ToastsService);
  });

  it('lets a caller replace all but what makes a toast a warning', async () => {
    const options = { message: 'Saved', cssClass: 'mine', duration: 5000, buttons: [], icon: '' };
    await service.showErrorToast(options);
    await service.showWarningToast({ ...options, additionalClass: 'wide' });
    expect(toasts.created.map((toast) => toast.options)).toMatchObject([
      { message: 'Saved', cssClass: 'mine', duration: 5000, buttons: [], icon: '' },
      { cssClass: 'warning-toast wide', duration: 5000, buttons: [{ icon: 'warning' }], icon: '' },
    ]);
  });

  it('shows a message for three seconds, or until it is closed', async () => {
    await service.showActionCompleteToast({ message: 'Saved' });
    await service.showErrorToast({ message: 'No', duration: null });
    const download = await service.showDownloadToast({ message: 'File', buttons: [] });
    expect(toasts.created.map((toast) => toast.options['duration'])).toEqual([3000, 0, 0]);
    expect(download.loader).toBeUndefined();

    toasts.created[1].dispatchEvent(new Event('click'));
    expect(toasts.open).not.toContain(toasts.created[1]);
  });
});
