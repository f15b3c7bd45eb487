import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { HistoryEventsPage } from './history-events.page';

@NgModule({ imports: [RouterModule.forChild([{ path: '', component: HistoryEventsPage }])] })
export class HistoryEventsModule {}
