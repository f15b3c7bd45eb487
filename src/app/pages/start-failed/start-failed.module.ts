import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { StartFailedPage } from './start-failed.page';

@NgModule({ imports: [RouterModule.forChild([{ path: '', component: StartFailedPage }])] })
export class StartFailedPageModule {}
