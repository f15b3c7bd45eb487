import { DestroyRef, inject, Injectable } from '@angular/core';
import { plainText } from '@app/components/async-actions/plain-text';
import { ToastsService } from '@app/core/ui/toasts.service';
import { NewIssuesRepository } from '@app/data/repositories/new-issues.repository';
import { RelationFieldsRepository } from '@app/data/repositories/relation-fields.repository';
import type { RelationFieldsSelectedValues, RelationFieldTrigger } from '@app/models/client-relations';
import { TranslateService } from '@ngx-translate/core';
import { IssueCreateFormStore } from './issue-create-form.store';
import { IssueCreateFormValidations } from './issue-create-form-validations';
import { relatedFieldsRequest, replacedChoices, selectedByServer } from './relation-fields-exchange';

export interface RelationFieldsUpdate {
  /** What the agent has changed. */
  action?: RelationFieldTrigger;
  /** For the first choice, which replaces nothing that the agent has chosen. */
  skipAlerts?: boolean;
}

/** A server that can't make up its mind about the kind of work would be asked for ever. */
const MAX_EXCHANGES = 4;
const AGREEMENT_WARNING_MS = 5000;

/** What else belongs to these the server only says when it is told that they were chosen. */
const RELATIONS: readonly (RelationFieldTrigger | undefined)[] = [
  ...(['client', 'agreement_id', 'maintenance_entity_id', 'equipment_ids'] as const),
];

/** Tells the server of every choice in the form and takes over what follows from it. */
@Injectable()
export class RelationFieldsService {
  private readonly newIssuesRepository = inject(NewIssuesRepository);
  private readonly relationFieldsRepository = inject(RelationFieldsRepository);
  private readonly store = inject(IssueCreateFormStore);
  private readonly toastsService = inject(ToastsService);
  private readonly translate = inject(TranslateService);
  private readonly validations = inject(IssueCreateFormValidations);

  private latestCall = 0;
  /** The last chosen relation, as long as the server hasn't heard of it: it would drop what belongs to nobody. */
  private unheard?: RelationFieldTrigger;

  constructor() {
    inject(DestroyRef).onDestroy(() => this.latestCall++);
  }

  /** False when the server didn't answer: the choice stays, and nothing follows from it. */
  async callUpdateForm({ action, skipAlerts = false }: RelationFieldsUpdate = {}): Promise<boolean> {
    const call = ++this.latestCall;
    // A later choice has its own answer, which counts.
    const isLate = () => call !== this.latestCall;
    if (RELATIONS.includes(action)) this.unheard = action;
    let update: RelationFieldsUpdate = { action: this.unheard ?? action, skipAlerts };
    for (let exchange = 0; exchange < MAX_EXCHANGES; exchange++) {
      const isAnswered = await this.exchange(update, isLate);
      if (!isAnswered) return exchange > 0;
      if (!isLate()) this.unheard = undefined;
      // Other parameters give the server something new to choose by.
      if (!(await this.fetchCustomParameters(isLate))) return true;
      update = { action: 'custom_parameters_changed' };
    }
    return true;
  }

  /**
   * Before a ticket is sent: makes up for an exchange that failed, or a former client's contract and place would go out
   * with it. False without an answer, or when something else than the agent's choice came with it, which they shall see.
   */
  async settle(): Promise<boolean> {
    if (!this.unheard) return true;
    const { priority, workType } = this.store.values();
    if (!(await this.callUpdateForm())) return false;
    const now = this.store.values();
    return [
      [priority, now.priority],
      [workType, now.workType],
    ].every(([chosen, current]) => !chosen || chosen.id === current?.id);
  }

  /** What the kind of work asks for, without touching anything that was chosen or said. */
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

  /** Returns whether the form asks for something else than before. */
  private async fetchCustomParameters(isLate: () => boolean): Promise<boolean> {
    if (isLate()) return false;
    const { workType } = this.store.values();
    const definitions = workType ? await this.newIssuesRepository.getCustomParameters(workType.id) : [];
    if (!definitions || isLate()) return false;
    const before = this.codes;
    this.store.updateCustomParameters(definitions);
    return before !== '[]' && before !== this.codes;
  }

  /** What a field says already isn't told again. */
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
