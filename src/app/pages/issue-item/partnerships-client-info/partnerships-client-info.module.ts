import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { PartnershipsClientInfoPage } from './partnerships-client-info.page';

@NgModule({ imports: [RouterModule.forChild([{ path: '', component: PartnershipsClientInfoPage }])] })
export class PartnershipsClientInfoModule {}
