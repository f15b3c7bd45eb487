import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { MapIssuesPage } from './map-issues.page';

@NgModule({ imports: [RouterModule.forChild([{ path: '', component: MapIssuesPage }])] })
export class MapIssuesModule {}
