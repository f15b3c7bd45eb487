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
        loadComponent: () =>
          import('./remainders/warehouse-remainders.page').then((m) => m.WarehouseRemaindersPage),
      },
      {
        path: 'equipments',
        loadComponent: () =>
          import('./equipments/warehouse-equipments.page').then((m) => m.WarehouseEquipmentsPage),
      },
    ]),
  ],
})
export class WarehouseCardModule {}
