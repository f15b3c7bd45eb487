import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { FilesListComponent } from '@app/components/files-list/files-list.component';
import type { FilesOwner } from '@app/components/files-list/files-owner';
import type { Reading } from '@app/core/records/reading';
import { injectRouteNumber } from '@app/core/ui/route-number';
import type { AttachmentRecord } from '@app/models/attachment';
import { AttachmentsModel } from '@app/services/files/attachments.model';

/** The files of a section or an article. */
@Component({
  selector: 'knowledge-base-attachments',
  imports: [FilesListComponent],
  template: `<app-files-list [owner]="this" />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class KnowledgeBaseAttachmentsPage implements FilesOwner {
  private readonly attachmentsModel = inject(AttachmentsModel);

  private readonly isSection = inject(ActivatedRoute).snapshot.paramMap.get('resource') === 'section';
  readonly resource = {
    id: injectRouteNumber('resourceId'),
    name: this.isSection ? 'knowledge_base/sections' : 'knowledge_base/articles',
  } as const;

  getAttachments(): Promise<Reading<AttachmentRecord[]>> {
    const ownerType = this.isSection ? 'Section' : 'Article';
    return this.attachmentsModel.getAttachments(this.resource.id, this.resource.name, ownerType);
  }
}
