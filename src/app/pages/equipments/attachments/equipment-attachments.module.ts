import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { EquipmentAttachmentsPage } from './equipment-attachments.page';

@NgModule({ imports: [RouterModule.forChild([{ path: '', component: EquipmentAttachmentsPage }])] })
export class EquipmentAttachmentsModule {}
