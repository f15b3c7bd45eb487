import { TestBed } from '@angular/core/testing';
import { PartnershipsRepository } from '@app/data/repositories/partnerships.repository';
import { issueFake } from '@app/models/issue.fake';
import { TranslateService } from '@ngx-translate/core';
import { AttachmentLinkPreloadService } from '../description-slide/attachment-link-preload.service';
import { TransferToPartnerValidator } from './transfer-to-partner.validator';
import { TransferToPartnerViewModel } from './transfer-to-partner.view-model';

const filesUpTo = (count: number) => Array.from({ length: count }, (_, i) => ({ id: i + 1 }));

async function opened(files: number, sent: unknown[] = []): Promise<TransferToPartnerViewModel> {
  const links = {
    editable: (html: string) => Promise.resolve(html),
    getOriginalContent: (html: string) => html,
  };
  const partnerships = [{ id: 3, name: 'glass-master' }];
  TestBed.resetTestingModule().configureTestingModule({
    providers: [
      TransferToPartnerValidator,
      TransferToPartnerViewModel,
      { provide: AttachmentLinkPreloadService, useValue: links },
      { provide: TranslateService, useValue: { instant: (key: string) => key } },
      {
        provide: PartnershipsRepository,
        useValue: {
          getNewPartnership: () => Promise.resolve({ partnerships, attachments: filesUpTo(files) }),
          sendIssueToPartner: (...request: unknown[]) => Promise.resolve(sent.push(request)),
        },
      },
    ],
  });
  const vm = TestBed.inject(TransferToPartnerViewModel);
  await vm.init(issueFake(7, { title: ' Broken pane ', description: '<p>Here</p>' }));
  return vm;
}

describe('TransferToPartnerViewModel', () => {
  it.each([
    [25, 20, false],
    [20, 20, true],
    [3, 3, true],
  ])('chooses of %i files %i', async (offered, chosen, hadRoom) => {
    const vm = await opened(offered);
    expect(vm.selectAllAttachments()).toBe(hadRoom);
    expect(vm.selectedAttachmentIds()).toEqual(filesUpTo(chosen).map(({ id }) => id));
    expect(vm.isSelectedAll()).toBe(hadRoom);
    expect(vm.toggleAttachment(25)).toBe(chosen < 20);
    expect(vm.toggleAttachment(1)).toBe(true);
    expect(vm.selectedAttachmentIds()).not.toContain(1);
  });

  it('sends files in the order in which they were chosen, to the only partner if there is one', async () => {
    const sent: unknown[] = [];
    const vm = await opened(3, sent);
    vm.toggleAttachment(3);
    vm.toggleAttachment(1);
    await vm.sendIssueToPartner(vm.selectedPartner()!);
    const fields = {
      title: 'Broken pane',
      description: '<p>Here</p>',
      client_info_available_for_partner: false,
      attachment_ids: [3, 1],
    };
    expect(sent).toEqual([[7, { id: 3, name: 'glass-master' }, fields]]);
  });
});
