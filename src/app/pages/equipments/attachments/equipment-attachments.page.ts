import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { FilesListComponent } from '@app/components/files-list/files-list.component';
import type { FilesOwner, FilesRights } from '@app/components/files-list/files-owner';
import { EventsBus } from '@app/core/ui/events-bus';
import type { Reading } from '@app/core/records/reading';
import { injectRouteNumber } from '@app/core/ui/route-number';
import { EquipmentsAttachmentsRepository } from '@app/data/repositories/equipments-attachments.repository';
import { EquipmentsRepository } from '@app/data/repositories/equipments.repository';
import type { AttachmentRecord } from '@app/models/attachment';
import type { AttachmentUpload } from '@kit/attachments/attachment-upload';

@Component({
  selector: 'equipment-attachments',
  imports: [FilesListComponent],
  template: `<app-files-list [owner]="this" />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EquipmentAttachmentsPage implements FilesOwner {
  private readonly attachmentsRepository = inject(EquipmentsAttachmentsRepository);
  private readonly equipmentsRepository = inject(EquipmentsRepository);
  private readonly eventsBus = inject(EventsBus);

  readonly resource = { id: injectRouteNumber(), name: 'equipments' };

  getAttachments(): Promise<Reading<AttachmentRecord[]>> {
    return this.attachmentsRepository.getAttachments(this.resource.id);
  }

  async getRights(): Promise<FilesRights | undefined> {
    const equipment = await this.equipmentsRepository.getEquipment(this.resource.id);
    return (
      equipment && {
        canAdd: !!equipment.canCreateAttachments,
        canDelete: !!equipment.canDeleteAttachments,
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
    this.eventsBus.publish('outdated:equipment_card');
  }
}
