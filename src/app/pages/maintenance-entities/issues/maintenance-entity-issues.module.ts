import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { MaintenanceEntityIssuesPage } from './maintenance-entity-issues.page';

@NgModule({ imports: [RouterModule.forChild([{ path: '', component: MaintenanceEntityIssuesPage }])] })
export class MaintenanceEntityIssuesModule {}
