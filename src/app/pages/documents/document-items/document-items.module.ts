import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { DocumentItemsPage } from './document-items.page';

@NgModule({ imports: [RouterModule.forChild([{ path: '', component: DocumentItemsPage }])] })
export class MaterialAssetsItemsModule {}
