import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { WarehouseRemaindersPage } from './warehouse-remainders.page';

@NgModule({ imports: [RouterModule.forChild([{ path: '', component: WarehouseRemaindersPage }])] })
export class WarehouseRemaindersPageModule {}
