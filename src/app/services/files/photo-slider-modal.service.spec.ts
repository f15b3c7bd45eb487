import { TestBed } from '@angular/core/testing';
import { OverlayControllerFake } from '@app/core/ui/overlay-controller.fake';
import { ModalController } from '@ionic/angular/modal-controller';
import { FileInfoService } from './file-info.service';
import { PhotoSliderModalService } from './photo-slider-modal.service';

const FILES = [
  { id: 1, type: 'video/mp4', previewUrl: 'blob:film' },
  { id: 2, type: 'image/jpeg', previewUrl: 'blob:first' },
  { id: 3, type: 'image/jpeg', previewUrl: '' },
  { id: 4, type: 'image/png', previewUrl: 'blob:second' },
];

describe('PhotoSliderModalService', () => {
  it.each<[id: number | string, initialIndex?: number]>([[4, 1], [2, 0], [3, 0], [1], ['2'], [9]])(
    'opens the photos at the file %j: %s',
    async (id, initialIndex) => {
      const modals = new OverlayControllerFake();
      const isImageType = (type: string) => type.startsWith('image/');
      TestBed.configureTestingModule({
        providers: [
          { provide: ModalController, useValue: modals },
          { provide: FileInfoService, useValue: { isImageType } },
        ],
      });
      await TestBed.inject(PhotoSliderModalService).open(FILES, id);
      const photoUrls = ['blob:first', 'blob:second'];
      const expected = initialIndex === undefined ? [] : [{ photoUrls, initialIndex }];
      expect(modals.open.map(({ options }) => options['componentProps'])).toEqual(expected);
    },
  );
});
