import { inject, Injectable, signal } from '@angular/core';
import { CurrentUserProvider } from '@app/core/session/current-user.provider';
import { ServicesRepository } from '@app/data/repositories/services.repository';
import type { Issue } from '@app/models/issue';
import type {
  CatalogueService,
  IssueService,
  IssueServiceBody,
  IssueServiceForm,
  Performer,
} from '@app/models/issue-service';
import { numberText } from '@app/services/amounts/amount';
import { discountOf, totalOf, vatIn } from '@app/services/amounts/line-amounts';
import { baseOf, withOwnChanges } from '@app/core/records/own-changes';
import { PermissionsService } from '@app/services/permissions/permissions.service';
import type { Outcome } from '@kit/http/outcome';
import { ServiceItemFormValidator } from './service-item-form.validator';

/** Numbers are texts, as in their fields. */
export interface ServiceItemValues {
  service?: CatalogueService;
  unit: string;
  quantity: string;
  discount: string;
  total: string;
  totalNds: string;
  performer?: Performer | null;
  comment: string;
}

const EMPTY: ServiceItemValues = {
  unit: '',
  quantity: '',
  discount: '',
  total: '',
  totalNds: '',
  comment: '',
};

/**
 * The values of one open form of a line. Total, discount and VAT are computed from each other after each edit. A wrong
 * quantity counts as 1, a wrong discount or amount as 0.
 */
@Injectable()
export class ServiceItemFormViewModel {
  private readonly currentUserProvider = inject(CurrentUserProvider);
  private readonly permissionsService = inject(PermissionsService);
  private readonly servicesRepository = inject(ServicesRepository);
  private readonly validator = inject(ServiceItemFormValidator);

  readonly values = signal(EMPTY);
  readonly canSeeServiceCost = this.validator.canSeeServiceCost.asReadonly();

  /** The stored line as it was last loaded. */
  private stored = EMPTY;
  /** What the agent has tried to save: the answer may have got lost. */
  private tried: ServiceItemValues[] = [];
  private issue!: Issue;
  private sequentialId?: number;

  /** @param sequentialId the number of the line to edit. Without it the line is new. */
  init(issue: Issue, sequentialId?: number): void {
    this.issue = issue;
    this.sequentialId = sequentialId;
    this.validator.canSeeServiceCost.set(this.permissionsService.hasPermission('show_service_cost', issue));
  }

  /** Returns false when the form could not be loaded, or the line can't be edited any more. */
  async loadServiceItemForm(): Promise<boolean> {
    const form = await this.servicesRepository.getForm(this.issue.sequential_id, this.sequentialId);
    if (!form || (this.sequentialId && !form.can_edit_service)) return false;
    this.stored = this.sequentialId ? this.storedLine(form) : this.newLine(form);
    this.values.set(this.stored);
    return true;
  }

  serviceChanged(service?: CatalogueService): void {
    this.change({ service, unit: service?.unit ?? '' });
    this.calculateTotal();
  }

  quantityChanged(quantity: string): void {
    this.change({ quantity });
    this.calculateTotal();
  }

  discountChanged(discount: string): void {
    this.change({ discount });
    this.calculateTotal();
  }

  totalChanged(total: string): void {
    this.change({ total });
    this.calculateDiscount();
  }

  performerChanged(performer?: Performer): void {
    this.change({ performer });
    this.validator.setError('performer');
  }

  commentChanged(comment: string): void {
    this.change({ comment });
    this.validator.setError('comment');
  }

  validateAllParameters(): boolean {
    return this.validator.validateAllParameters(this.values());
  }

  formEditParams(): IssueServiceBody {
    const { service, quantity, discount, performer, comment, total, totalNds } = this.values();
    return {
      service: {
        service_id: service!.id,
        quantity: Number(quantity),
        discount: Number(discount),
        performer_id: performer?.id ?? null,
        comment,
        total: Number(total),
        total_nds: Number(totalNds),
      },
    };
  }

  /** Returns nothing when the line's latest version can't be loaded. */
  async submit(): Promise<Outcome<IssueService> | undefined> {
    const { sequential_id: issueNumber } = this.issue;
    if (!this.sequentialId) {
      return this.servicesRepository.createIssueService(issueNumber, this.formEditParams());
    }
    const latest = await this.servicesRepository.getForm(issueNumber, this.sequentialId);
    if (!latest) return undefined;
    this.takeOver(this.storedLine(latest));
    return this.servicesRepository.updateIssueService(issueNumber, this.sequentialId, this.formEditParams());
  }

  /** The whole line is sent, so it must not undo what others have changed meanwhile. */
  private takeOver(latest: ServiceItemValues): void {
    const edited = this.values();
    const base = baseOf(latest, this.stored, this.tried);
    this.values.set(withOwnChanges(latest, base, edited));
    const areBothPriced = new Set([latest, edited, base].map(priceOf)).size === 3;
    if (areBothPriced) this.calculateTotal();
    this.stored = latest;
    this.tried = [this.values()];
  }

  private calculateTotal(): void {
    this.change({ total: totalOf({ ...this.price, quantity: this.quantity, discount: this.discount }) });
    this.calculateNds();
  }

  private calculateDiscount(): void {
    this.change({ discount: discountOf({ ...this.price, quantity: this.quantity, total: this.total }) });
    // The old message is about the previous discount.
    this.validator.setError('discount');
    this.calculateNds();
  }

  private calculateNds(): void {
    this.change({ totalNds: vatIn(this.total, this.price.rate) });
  }

  private get price(): { price: number; rate: number } {
    const { service } = this.values();
    this.validator.validateServiceParameter(service);
    return { price: service?.price ?? 0, rate: service?.nds ?? 0 };
  }

  private get quantity(): string {
    const quantity = this.values().quantity.trim();
    return this.validator.validateQuantityParameter(quantity) ? quantity : '1';
  }

  private get discount(): string {
    const discount = this.values().discount.trim();
    return this.validator.validateDiscountParameter(discount) ? discount || '0' : '0';
  }

  private get total(): string {
    const total = this.values().total.trim();
    return this.validator.validateTotalParameter(total) ? total || '0' : '0';
  }

  private change(changes: Partial<ServiceItemValues>): void {
    this.values.update((values) => ({ ...values, ...changes }));
  }

  private newLine(form: IssueServiceForm): ServiceItemValues {
    return {
      ...EMPTY,
      comment: form.comment ?? '',
      quantity: numberText(form.quantity),
      discount: numberText(form.discount),
      total: '0',
      totalNds: '0',
      performer: this.issue.assignee ?? this.currentUserProvider.user,
    };
  }

  private storedLine(form: IssueServiceForm): ServiceItemValues {
    return {
      ...this.newLine(form),
      service: form.service,
      unit: form.unit ?? '',
      performer: form.performer,
      total: numberText(form.total),
      totalNds: numberText(form.total_nds),
    };
  }
}

/** What the total follows from. */
const priceOf = ({ service, quantity, discount }: ServiceItemValues): string =>
  [service?.id, quantity, discount].join();
