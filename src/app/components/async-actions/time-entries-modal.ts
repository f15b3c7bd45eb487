import { InjectionToken, type Type } from '@angular/core';

/** The list of a ticket's time entries, which takes the ticket's number as its input `issueSequentialId`. */
export const TIME_ENTRIES_MODAL = new InjectionToken<() => Promise<Type<unknown>>>('TIME_ENTRIES_MODAL');
