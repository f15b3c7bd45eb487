import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { CompanyCardPage } from './company-card.page';

@NgModule({ imports: [RouterModule.forChild([{ path: '', component: CompanyCardPage }])] })
export class CompanyCardModule {}
