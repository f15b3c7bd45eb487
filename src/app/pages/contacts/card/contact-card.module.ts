import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { ContactCardPage } from './contact-card.page';

@NgModule({ imports: [RouterModule.forChild([{ path: '', component: ContactCardPage }])] })
export class ContactCardModule {}
