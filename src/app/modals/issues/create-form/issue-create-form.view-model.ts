import { inject, Injectable } from '@angular/core';
import { LoaderProvider } from '@app/core/ui/loader.provider';
import { OpenScreen } from '@app/core/ui/open-screen';
import { ToastsService } from '@app/core/ui/toasts.service';
import { NewIssuesRepository } from '@app/data/repositories/new-issues.repository';
import type { RelationFieldTrigger } from '@app/models/client-relations';
import type { Issue } from '@app/models/issue';
import { TranslateService } from '@ngx-translate/core';
import type { IssueCreateFormValues } from './issue-create-form-values';
import { IssueCreateFormPoliciesHelper } from './issue-create-form-policies.helper';
import { IssueCreateFormStore } from './issue-create-form.store';
import { IssueCreateFormValidations } from './issue-create-form-validations';
import { RelationFieldsService } from './relation-fields.service';

const TEXTS = 'modals.issue-create-form';

/** The common parts of the form's sections. */
@Injectable()
export class IssueCreateFormViewModel {
  private readonly loaderProvider = inject(LoaderProvider);
  private readonly newIssuesRepository = inject(NewIssuesRepository);
  private readonly openScreen = inject(OpenScreen);
  private readonly relationFieldsService = inject(RelationFieldsService);
  private readonly toastsService = inject(ToastsService);
  private readonly translate = inject(TranslateService);

  readonly policiesHelper = inject(IssueCreateFormPoliciesHelper);
  readonly store = inject(IssueCreateFormStore);
  readonly validations = inject(IssueCreateFormValidations);

  /**
   * Changes a value on which others depend, and asks the server what else changes. Returns false when there was no
   * answer.
   */
  choose(changes: Partial<IssueCreateFormValues>, action?: RelationFieldTrigger): Promise<boolean> {
    // The client's old messages go. New ones come with the server's answer.
    if (action && action !== 'work_type') {
      this.validations.setError('maintenanceEntity');
      this.validations.setError('equipments');
    }
    this.store.updateValues(changes);
    return this.loaderProvider.during(() => this.relationFieldsService.callUpdateForm({ action }));
  }

  /** Without an answer nothing that belongs to a former company stays, since the ticket may be sent all the same. */
  async chooseClient(
    company?: IssueCreateFormValues['company'],
    contact?: IssueCreateFormValues['contact'],
  ): Promise<void> {
    const isOther = company?.id !== this.store.values().company?.id;
    if ((await this.choose({ company, contact }, 'client')) || !isOther) return;
    this.store.updateValues({
      agreement: undefined,
      maintenanceEntity: undefined,
      maintenanceEntityId: undefined,
      equipments: undefined,
      equipmentsIds: [],
    });
  }

  /** Returns the created ticket. If there is none the form stays open, and the agent has been told why. */
  async submit(): Promise<Issue | undefined> {
    if (!(await this.relationFieldsService.settle())) return undefined;
    if (!this.validations.validate()) {
      void this.toastsService.showActionCompleteToast({
        message: this.text('check-form-fields'),
        until: this.openScreen.signal,
      });
      return undefined;
    }
    const outcome = await this.newIssuesRepository.create(this.store.requestParams());
    if (outcome.kind === 'refused') await this.showRefusal(outcome.reasons);
    return outcome.kind === 'done' ? outcome.answer : undefined;
  }

  /** When the kind of work was chosen the server gave no answer, so its parameters are missing. */
  private async showRefusal(errors: unknown): Promise<void> {
    this.validations.showRefusal(errors);
    if (this.validations.lacksParameters()) await this.relationFieldsService.loadParameters();
    this.validations.tellBaseError();
  }

  private text(key: string): string {
    return this.translate.instant(`${TEXTS}.${key}`) as string;
  }
}
