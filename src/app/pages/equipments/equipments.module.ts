import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { EquipmentsPage } from './list/equipments.page';

/** The equipment of the account, the card of each item, and what belongs to it. */
@NgModule({
  imports: [
    RouterModule.forChild([
      { path: '', component: EquipmentsPage },
      {
        path: ':id',
        loadComponent: () => import('./card/equipment-card.page').then((m) => m.EquipmentCardPage),
      },
      {
        path: ':id/nested-equipments',
        loadChildren: () =>
          import('./nested/nested-equipments.module').then((m) => m.NestedEquipmentsPageModule),
      },
    ]),
  ],
})
export class EquipmentsModule {}
