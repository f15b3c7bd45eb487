import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { CompanyAttachmentsPage } from './company-attachments.page';

@NgModule({ imports: [RouterModule.forChild([{ path: '', component: CompanyAttachmentsPage }])] })
export class CompanyAttachmentsModule {}
