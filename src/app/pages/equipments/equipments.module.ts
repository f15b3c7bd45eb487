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
        loadComponent: () => import('./nested/nested-equipments.page').then((m) => m.NestedEquipmentsPage),
      },
    ]),
  ],
})
export class EquipmentsModule {}
