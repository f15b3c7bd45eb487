import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { AgreementsPage } from './list/agreements.page';

/** The contracts of the account, the card of each, and the periods for which it is paid. */
@NgModule({
  imports: [
    RouterModule.forChild([
      { path: '', component: AgreementsPage },
      {
        path: ':id',
        loadComponent: () => import('./card/agreement-card.page').then((m) => m.AgreementCardPage),
      },
      {
        path: ':id/service-periods',
        loadComponent: () =>
          import('./service-periods/service-periods.page').then((m) => m.ServicePeriodsPage),
      },
    ]),
  ],
})
export class AgreementsPageModule {}
