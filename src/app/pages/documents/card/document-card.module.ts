import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { DOCUMENT_PAGES } from '../document-pages';
import { MaterialAssetsDocumentCardPage } from './document-card.page';

@NgModule({
  imports: [
    RouterModule.forChild([{ path: '', component: MaterialAssetsDocumentCardPage }, ...DOCUMENT_PAGES]),
  ],
})
export class MaterialAssetsDocumentCardModule {}
