import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { WarehouseEquipmentsPage } from './warehouse-equipments.page';

@NgModule({ imports: [RouterModule.forChild([{ path: '', component: WarehouseEquipmentsPage }])] })
export class WarehouseEquipmentsPageModule {}
