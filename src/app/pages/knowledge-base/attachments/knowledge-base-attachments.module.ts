import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { KnowledgeBaseAttachmentsPage } from './knowledge-base-attachments.page';

@NgModule({ imports: [RouterModule.forChild([{ path: '', component: KnowledgeBaseAttachmentsPage }])] })
export class KnowledgeBaseAttachmentsModule {}
