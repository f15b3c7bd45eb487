import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { WarehousesPage } from './warehouses.page';

/** The account's warehouses, each with its card. */
@NgModule({
  imports: [
    RouterModule.forChild([
      { path: '', pathMatch: 'full', component: WarehousesPage },
      {
        path: ':id',
        loadChildren: () => import('./card/warehouse-card.module').then((m) => m.WarehouseCardModule),
      },
    ]),
  ],
})
export class WarehousesPageModule {}
