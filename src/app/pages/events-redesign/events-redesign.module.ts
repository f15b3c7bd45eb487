import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { PageEventsRedesign } from './events-redesign.page';

@NgModule({ imports: [RouterModule.forChild([{ path: '', component: PageEventsRedesign }])] })
export class EventsRedesignModule {}
