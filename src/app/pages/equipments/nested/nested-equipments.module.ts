import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { NestedEquipmentsPage } from './nested-equipments.page';

@NgModule({ imports: [RouterModule.forChild([{ path: '', component: NestedEquipmentsPage }])] })
export class NestedEquipmentsPageModule {}
