import { InjectionToken, type Type } from '@angular/core';
import type { OpenStatusForm } from '@app/models/offline-actions/issue-status-change.async-action';
import type { TimeEntryRetryDependencies } from '@app/models/offline-actions/time-entry-create.async-action';

/** The forms in which the agent corrects a failed action. Each is loaded when it is first needed. */
export interface CorrectionForms extends Pick<TimeEntryRetryDependencies, 'newTimeEntryModal'> {
  openStatusModalUseCase: () => Promise<Type<OpenStatusForm>>;
}

/** Provided at the app's root, since services can't import the forms. */
export const CORRECTION_FORMS = new InjectionToken<CorrectionForms>('CORRECTION_FORMS');
