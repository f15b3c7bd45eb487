import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { MaintenanceEntityAttachmentsPage } from './maintenance-entity-attachments.page';

@NgModule({ imports: [RouterModule.forChild([{ path: '', component: MaintenanceEntityAttachmentsPage }])] })
export class MaintenanceEntityAttachmentsModule {}
