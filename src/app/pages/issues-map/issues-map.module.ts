import { NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import { IssuesMapPage } from './issues-map.page';

const ROUTES: Routes = [
  { path: '', component: IssuesMapPage },
  {
    path: 'issues',
    loadChildren: () => import('./issues/map-issues.module').then((m) => m.MapIssuesModule),
  },
];

@NgModule({ imports: [RouterModule.forChild(ROUTES)] })
export class IssuesMapModule {}
