import { TestBed } from '@angular/core/testing';
import { ServerAndCopiesFake } from '@app/data/repositories/server-and-copies.fake';
import type { CheckListItem, CheckListItemParameter } from '@app/models/check-list-item';
import { ActionFilesService } from '@app/services/offline-actions/action-files.service';
import { AsyncUploadQueue } from '@kit/attachments/async-upload-queue';
import type { FileInfo } from '@kit/attachments/attachment-upload';
import { KitServicesFake } from '@kit/testing/kit-services.fake';
import { CheckListItemParametersValidator } from './check-list-item-parameters-validator';
import { CheckListItemParametersViewModel } from './check-list-item-parameters.view-model';

const BLANK = 'validations.cant-be-empty';
const WRONG_QUANTITY = 'modals.check-list-item-parameters.incorrect-quantity-value';

const parameter = (value: CheckListItemParameter['value'], required = false): CheckListItemParameter => ({
  ...{ id: 1, paramType: 'text', required, value },
});
const point = (more: Partial<CheckListItem>): CheckListItem => ({
  ...{ id: 3, issue_sequential_id: 7, position: 1, name: 'Seal', item_type: 'point' as const },
  ...{ checked: false, children: [] },
  ...more,
});
const photo = (id?: number): { fileInfo: FileInfo } => ({
  fileInfo: {
    ...{ id, name: 'seal.jpg', size: 5, type: 'image/jpeg', previewUrl: '' },
    ...{ isTooBig: false, optimizedBlob: null, fileInstance: null },
  },
});

describe('values of a point', () => {
  let world: ServerAndCopiesFake;
  let queue: AsyncUploadQueue;

  beforeEach(async () => {
    world = new ServerAndCopiesFake();
    const copyFiles = (files: FileInfo[]) =>
      Promise.resolve(files.map((file) => ({ id: file.id, file, fileName: 'copy' })));
    world.providers.unshift(new KitServicesFake().provide());
    world.providers.push(
      { provide: ActionFilesService, useValue: { copyFiles } },
      ...[AsyncUploadQueue, CheckListItemParametersValidator, CheckListItemParametersViewModel],
    );
    await world.start();
    queue = TestBed.inject(AsyncUploadQueue);
  });

  it.each<[keyof CheckListItem, CheckListItemParameter['value'], boolean, string | null]>([
    ['text_parameter', '  ', true, BLANK],
    ['text_parameter', '  ', false, null],
    ['string_parameter', null, true, BLANK],
    ['quantity_parameter', '', true, BLANK],
    ['quantity_parameter', '', false, null],
    ['quantity_parameter', '0.01', true, null],
    ['quantity_parameter', 1000, true, null],
    ['quantity_parameter', '1000.5', false, WRONG_QUANTITY],
    ['quantity_parameter', '0', false, WRONG_QUANTITY],
    ['quantity_parameter', '1,5', false, WRONG_QUANTITY],
  ])('%s %o, required: %s, says %s', (key, value, required, message) => {
    const validator = TestBed.inject(CheckListItemParametersValidator);
    const isValid = validator.validateParameters(point({ [key]: parameter(value, required) }), queue);
    expect(isValid).toBe(!message);
    const { text, string, quantity } = validator.errors();
    expect(text ?? string ?? quantity).toBe(message);
  });

  it('want a required file, and none that failed', () => {
    const validator = TestBed.inject(CheckListItemParametersValidator);
    const item = point({ files_parameter: { id: 1, paramType: 'files', required: true } });
    expect([validator.filesParameterValid(item, queue), validator.errors().files]).toEqual([false, BLANK]);
    queue.pushInitialItems([photo()]);
    expect([validator.filesParameterValid(item, queue), validator.errors().files]).toEqual([true, null]);
    queue.items[0].setError();
    expect(validator.filesParameterValid(item, queue)).toBe(false);
  });

  it('that were neither seen nor entered stay as the server has them', async () => {
    const item = point({
      text_parameter: parameter('Old'),
      string_parameter: parameter('Old'),
      quantity_parameter: parameter(2),
      files_parameter: { id: 4, paramType: 'files', required: false },
    });
    const vm = TestBed.inject(CheckListItemParametersViewModel);
    const source = { issueTitle: 'Ticket', activitySource: 'mobile_card', completionOptionId: 9 } as const;

    await world.offline(() => vm.loadItem(item));
    vm.changeValue('text_parameter', ' New ');
    const entered = await vm.prepareAsyncAction(source);
    expect(entered).toMatchObject({ itemId: 3, itemName: 'Seal', issueSequentialId: 7, ...source });
    expect([entered.text, entered.string, entered.quantity, entered.files]).toEqual([
      ...[' New ', undefined, undefined, null],
    ]);

    const file = { id: 8, fileName: 'seal.jpg', type: 'image/jpeg', size: 5 };
    world.answer = { ...item, files_parameter: { ...item.files_parameter, value: [file] } };
    await vm.loadItem(item);
    expect(vm.initialAttachments()).toMatchObject([{ fileInfo: { id: 8, name: 'seal.jpg' } }]);
    vm.changeValue('text_parameter', '');
    const edited = await vm.prepareAsyncAction(source);
    expect([edited.text, edited.string, edited.quantity, edited.files]).toEqual(['', 'Old', '2', []]);
  });
});
