import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { LegacyEventsPage } from './legacy-events.page';

@NgModule({ imports: [RouterModule.forChild([{ path: '', component: LegacyEventsPage }])] })
export class EventsModule {}
