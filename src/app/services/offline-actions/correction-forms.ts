import { InjectionToken, type Type } from '@angular/core';
import type { OpenStatusForm } from '@app/models/offline-actions/issue-status-change.async-action';
import type { TimeEntryRetryDependencies } from '@app/models/offline-actions/time-entry-create.async-action';

/** The forms in which the agent corrects an action. Each loads when it is first needed. */
export interface CorrectionForms extends Pick<TimeEntryRetryDependencies, 'newTimeEntryModal'> {
  openStatusModalUseCase: () => Promise<Type<OpenStatusForm>>;
}

/** Bound at the app's root: the forms lie above the services, and themselves put actions into the queue. */
export const CORRECTION_FORMS = new InjectionToken<CorrectionForms>('CORRECTION_FORMS');
