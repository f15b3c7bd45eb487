import { DestroyRef, inject, Injectable } from '@angular/core';
import { plainText } from '@app/core/shared/plain-text';
import { ToastsService } from '@app/core/ui/toasts.service';
import { NewIssuesRepository } from '@app/data/repositories/new-issues.repository';
import { RelationFieldsRepository } from '@app/data/repositories/relation-fields.repository';
import type { RelationFieldsSelectedValues, RelationFieldTrigger } from '@app/models/client-relations';
import { TranslateService } from '@ngx-translate/core';
import { IssueCreateFormStore } from './issue-create-form.store';
import { IssueCreateFormValidations } from './issue-create-form-validations';
import { relatedFieldsRequest, replacedChoices, selectedByServer } from './relation-fields-exchange';

export interface RelationFieldsUpdate {
  /** The field that the agent has changed. */
  action?: RelationFieldTrigger;
  /** Set at the first request, when nothing of the agent's can be replaced. */
  skipAlerts?: boolean;
}

/** The server may choose another kind of work each time, and this would never end. */
const MAX_EXCHANGES = 4;
const AGREEMENT_WARNING_MS = 5000;

/** The server tells what belongs to one of these only when it is named as changed. */
const RELATIONS: readonly (RelationFieldTrigger | undefined)[] = [
  ...(['client', 'agreement_id', 'maintenance_entity_id', 'equipment_ids'] as const),
];

/** Sends each choice to the server and takes over what changes with it. */
@Injectable()
export class RelationFieldsService {
  private readonly newIssuesRepository = inject(NewIssuesRepository);
  private readonly relationFieldsRepository = inject(RelationFieldsRepository);
  private readonly store = inject(IssueCreateFormStore);
  private readonly toastsService = inject(ToastsService);
  private readonly translate = inject(TranslateService);
  private readonly validations = inject(IssueCreateFormValidations);

  private latestCall = 0;
  /** The last changed field that the server has not heard of. Without it the server would drop the value. */
  private unheard?: RelationFieldTrigger;

  constructor() {
    inject(DestroyRef).onDestroy(() => this.latestCall++);
  }

  /** Returns false when the server gave no answer. The choice stays, and nothing else changes. */
  async callUpdateForm({ action, skipAlerts = false }: RelationFieldsUpdate = {}): Promise<boolean> {
    const call = ++this.latestCall;
    // A later choice has been sent meanwhile, so only its answer counts.
    const isLate = () => call !== this.latestCall;
    if (RELATIONS.includes(action)) this.unheard = action;
    let update: RelationFieldsUpdate = { action: this.unheard ?? action, skipAlerts };
    for (let exchange = 0; exchange < MAX_EXCHANGES; exchange++) {
      const isAnswered = await this.exchange(update, isLate);
      if (!isAnswered) return exchange > 0;
      if (!isLate()) this.unheard = undefined;
      // New parameters may let the server choose other values.
      if (!(await this.fetchCustomParameters(isLate))) return true;
      update = { action: 'custom_parameters_changed' };
    }
    return true;
  }

  /**
   * Call it before a ticket is sent. It repeats a request that has failed. Returns false when other values have changed,
   * which the agent must see first. Without an answer the ticket goes out as they see it.
   */
  async settle(): Promise<boolean> {
    if (!this.unheard) return true;
    const { priority, workType } = this.store.values();
    if (!(await this.callUpdateForm())) return true;
    const now = this.store.values();
    return [
      [priority, now.priority],
      [workType, now.workType],
    ].every(([chosen, current]) => !chosen || chosen.id === current?.id);
  }

  /** Loads the parameters of the kind of work without changing any value. */
  async loadParameters(): Promise<void> {
    await this.fetchCustomParameters(() => false);
  }

  private async exchange(
    { action, skipAlerts }: RelationFieldsUpdate,
    isLate: () => boolean,
  ): Promise<boolean> {
    const request = relatedFieldsRequest(this.store.values(), this.store.customParameters(), action);
    const answer = await this.relationFieldsRepository.getRelationFields(request);
    if (!answer) return false;
    if (isLate()) return true;
    const { selectedValues: selected } = answer;
    if (!skipAlerts) this.warn(replacedChoices(request, selected), selected);
    this.validations.setError('client', selected.company?.warning ?? '');
    this.validations.setError('agreement', selected.agreement?.warning ?? '');
    this.store.updateValues(selectedByServer(this.store.values(), selected));
    return true;
  }

  /** Returns whether the parameters have changed. */
  private async fetchCustomParameters(isLate: () => boolean): Promise<boolean> {
    if (isLate()) return false;
    const { workType } = this.store.values();
    const definitions = workType ? await this.newIssuesRepository.getCustomParameters(workType.id) : [];
    if (!definitions || isLate()) return false;
    const before = this.codes;
    this.store.updateCustomParameters(definitions);
    return before !== '[]' && before !== this.codes;
  }

  /** Leaves out what a field's own message says. */
  private warn(
    replaced: ReturnType<typeof replacedChoices>,
    { agreement }: RelationFieldsSelectedValues,
  ): void {
    for (const field of ['priority', 'workType'] as const) {
      const reason = replaced[field];
      const message =
        reason && (this.translate.instant(`modals.issue-create-form.fields.${reason}`) as string);
      if (!message || this.validations.errors()[field] === message) continue;
      this.validations.setError(field, message);
      void this.toastsService.showWarningToast({ message });
    }
    const warning = agreement?.warning;
    if (warning && warning !== this.validations.errors().agreement) {
      const message = plainText(warning);
      void this.toastsService.showWarningToast({ message, duration: AGREEMENT_WARNING_MS });
    }
  }

  private get codes(): string {
    return JSON.stringify(this.store.customParameters().map(({ code }) => code));
  }
}
