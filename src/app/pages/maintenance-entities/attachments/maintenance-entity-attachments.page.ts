import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { FilesListComponent } from '@app/components/files-list/files-list.component';
import type { FilesOwner, FilesRights } from '@app/components/files-list/files-owner';
import { EventsBus } from '@app/core/ui/events-bus';
import type { Reading } from '@app/core/records/reading';
import { injectRouteNumber } from '@app/core/ui/route-number';
import { MaintenanceEntitiesAttachmentsRepository } from '@app/data/repositories/maintenance-entities-attachments.repository';
import { MaintenanceEntitiesRepository } from '@app/data/repositories/maintenance-entities.repository';
import type { AttachmentRecord } from '@app/models/attachment';
import type { MaintenanceEntity } from '@app/models/maintenance-entity';
import type { AttachmentUpload } from '@kit/attachments/attachment-upload';

/** The files of a service aim. They are found by its internal `id`, so the aim is loaded first. */
@Component({
  selector: 'maintenance-entity-attachments',
  imports: [FilesListComponent],
  template: `<app-files-list [owner]="this" />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MaintenanceEntityAttachmentsPage implements FilesOwner {
  private readonly attachmentsRepository = inject(MaintenanceEntitiesAttachmentsRepository);
  private readonly entitiesRepository = inject(MaintenanceEntitiesRepository);
  private readonly eventsBus = inject(EventsBus);

  private readonly sequentialId = injectRouteNumber();
  private entity?: MaintenanceEntity;

  get resource() {
    return { id: this.entity!.id, name: 'companies/maintenance_entities' };
  }

  async getAttachments(): Promise<Reading<AttachmentRecord[]>> {
    this.entity ??= await this.entitiesRepository.getMaintenanceEntity(this.sequentialId);
    if (!this.entity) return { value: undefined, isCopy: false };
    return this.attachmentsRepository.getAttachments(this.entity.id);
  }

  getRights(): FilesRights | undefined {
    return (
      this.entity && {
        canAdd: !!this.entity.can_create_attachments,
        canDelete: !!this.entity.can_delete_attachments,
      }
    );
  }

  createAttachments(attachments: AttachmentUpload[]): Promise<boolean> {
    return this.attachmentsRepository.createAttachments(this.resource.id, { attachments });
  }

  deleteAttachment({ sequential_id }: AttachmentRecord): Promise<boolean> {
    return this.attachmentsRepository.deleteAttachment(this.resource.id, sequential_id);
  }

  handleChange(): void {
    this.eventsBus.publish('outdated:maintenance_entity_card');
  }
}
