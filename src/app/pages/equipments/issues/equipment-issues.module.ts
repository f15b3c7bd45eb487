import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { EquipmentIssuesPage } from './equipment-issues.page';

@NgModule({ imports: [RouterModule.forChild([{ path: '', component: EquipmentIssuesPage }])] })
export class EquipmentIssuesModule {}
