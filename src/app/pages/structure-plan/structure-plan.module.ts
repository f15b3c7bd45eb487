import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { StructurePlanPage } from './structure-plan.page';

@NgModule({ imports: [RouterModule.forChild([{ path: '', component: StructurePlanPage }])] })
export class StructurePlanPageModule {}
