import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { FilesListComponent } from '@app/components/files-list/files-list.component';
import type { FilesOwner } from '@app/components/files-list/files-owner';
import type { Reading } from '@app/core/records/reading';
import { injectRouteNumber } from '@app/core/ui/route-number';
import type { AttachmentRecord } from '@app/models/attachment';
import { AttachmentsModel } from '@app/services/files/attachments.model';

@Component({
  selector: 'company-attachments',
  imports: [FilesListComponent],
  template: `<app-files-list [owner]="this" />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CompanyAttachmentsPage implements FilesOwner {
  private readonly attachmentsModel = inject(AttachmentsModel);

  readonly resource = { id: injectRouteNumber(), name: 'companies' } as const;

  getAttachments(): Promise<Reading<AttachmentRecord[]>> {
    return this.attachmentsModel.getAttachments(this.resource.id, this.resource.name, 'Company');
  }
}
