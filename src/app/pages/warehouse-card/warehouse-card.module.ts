import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { WarehouseCardPage } from './warehouse-card.page';

/** A warehouse, and below it what lies in it. */
@NgModule({
  imports: [
    RouterModule.forChild([
      { path: '', pathMatch: 'full', component: WarehouseCardPage },
      {
        path: 'remainders',
        loadChildren: () =>
          import('./remainders/warehouse-remainders.module').then((m) => m.WarehouseRemaindersPageModule),
      },
      {
        path: 'equipments',
        loadChildren: () =>
          import('./equipments/warehouse-equipments.module').then((m) => m.WarehouseEquipmentsPageModule),
      },
    ]),
  ],
})
export class WarehouseCardModule {}
