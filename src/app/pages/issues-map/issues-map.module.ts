import { NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import { IssuesMapPage } from './issues-map.page';

const ROUTES: Routes = [
  { path: '', component: IssuesMapPage },
  {
    path: 'issues',
    loadComponent: () => import('./issues/map-issues.page').then((m) => m.MapIssuesPage),
  },
];

@NgModule({ imports: [RouterModule.forChild(ROUTES)] })
export class IssuesMapModule {}
