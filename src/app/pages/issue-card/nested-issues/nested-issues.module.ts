import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { NestedIssuesPage } from './nested-issues.page';

@NgModule({ imports: [RouterModule.forChild([{ path: '', component: NestedIssuesPage }])] })
export class NestedIssuesModule {}
