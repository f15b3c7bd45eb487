import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { CompanyIssuesPage } from './company-issues.page';

@NgModule({ imports: [RouterModule.forChild([{ path: '', component: CompanyIssuesPage }])] })
export class CompanyIssuesModule {}
