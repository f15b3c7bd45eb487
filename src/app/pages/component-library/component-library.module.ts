import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { ComponentLibraryPage } from './component-library.page';

@NgModule({ imports: [RouterModule.forChild([{ path: '', component: ComponentLibraryPage }])] })
export class ComponentLibraryModule {}
