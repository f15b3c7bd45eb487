import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { PrintedFormsPage } from './printed-forms.page';

@NgModule({ imports: [RouterModule.forChild([{ path: '', component: PrintedFormsPage }])] })
export class PrintedFormsModule {}
