import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { DocumentEquipmentsPage } from './document-equipments.page';

@NgModule({ imports: [RouterModule.forChild([{ path: '', component: DocumentEquipmentsPage }])] })
export class DocumentEquipmentsModule {}
