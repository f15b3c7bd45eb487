import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { IssueAttachmentsPage } from './issue-attachments.page';

@NgModule({ imports: [RouterModule.forChild([{ path: '', component: IssueAttachmentsPage }])] })
export class IssueAttachmentsModule {}
