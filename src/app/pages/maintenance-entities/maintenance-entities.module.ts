import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { MaintenanceEntitiesPage } from './list/maintenance-entities.page';

/** The service aims of the account, and the card of each. */
@NgModule({
  imports: [
    RouterModule.forChild([
      { path: '', component: MaintenanceEntitiesPage },
      {
        path: ':id',
        loadComponent: () =>
          import('./card/maintenance-entity-card.page').then((m) => m.MaintenanceEntityCardPage),
      },
    ]),
  ],
})
export class MaintenanceEntitiesModule {}
