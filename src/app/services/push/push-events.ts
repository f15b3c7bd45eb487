import { inject, InjectionToken } from '@angular/core';
import { EventsApiSource } from '@app/data/api-sources/events.api-source';
import { EventsDbSource } from '@app/data/db-sources/events.db-source';

/** What a push message changes in the notifications feed. */
export interface PushEvents {
  reloadEventsCounts(): Promise<unknown>;
  updateEventReadState(event: number): Promise<unknown>;
}

/** Without a feed on the screen nobody counts. */
export const PushEventsToken = new InjectionToken<PushEvents>('PushEvents', {
  providedIn: 'root',
  factory: () => {
    const apiSource = inject(EventsApiSource);
    const dbSource = inject(EventsDbSource);
    return {
      reloadEventsCounts: () => Promise.resolve(),
      updateEventReadState: async (event) => {
        const answer = await apiSource.updateEventReadState(event);
        if (answer?.event) dbSource.saveEvents([answer.event]);
      },
    };
  },
});
