import { computed, inject, Injectable, signal } from '@angular/core';
import { PartnershipsRepository } from '@app/data/repositories/partnerships.repository';
import type { Issue } from '@app/models/issue';
import type { Partnership, PartnershipFile } from '@app/models/partnership';
import type { Outcome } from '@kit/http/outcome';
import { AttachmentLinkPreloadService } from '../description-slide/attachment-link-preload.service';
import { TransferToPartnerValidator } from './transfer-to-partner.validator';

/** The texts and files that are sent to a partner with a ticket. */
@Injectable()
export class TransferToPartnerViewModel {
  private readonly links = inject(AttachmentLinkPreloadService);
  private readonly partnershipsRepository = inject(PartnershipsRepository);
  private readonly validator = inject(TransferToPartnerValidator);

  private issueId = 0;

  readonly availablePartners = signal<readonly Partnership[]>([]);
  readonly availableAttachments = signal<readonly PartnershipFile[]>([]);
  readonly selectedPartner = signal<Partnership | undefined>(undefined);
  readonly title = signal('');
  /** HTML. Undefined until its pictures can be shown. */
  readonly description = signal<string | undefined>(undefined);
  readonly clientInfoAvailableForPartner = signal(false);
  /** In the order of choosing. */
  readonly selectedAttachmentIds = signal<readonly number[]>([]);

  readonly isAttachmentsLimitReached = computed(
    () => this.selectedAttachmentIds().length >= this.validator.MAX_ATTACHMENTS_COUNT,
  );
  readonly isSelectedAll = computed(
    () => this.availableAttachments().length === this.selectedAttachmentIds().length,
  );

  /** Returns whether the ticket can be handed to any partner. */
  async init({ sequential_id, title, description }: Issue): Promise<boolean> {
    this.issueId = sequential_id;
    this.title.set(title);
    const [isLoaded] = await Promise.all([this.loadPartnerships(), this.showDescription(description ?? '')]);
    return isLoaded;
  }

  selectPartner(id: number): void {
    this.selectedPartner.set(this.availablePartners().find((partner) => partner.id === id));
    this.validator.isSelectedPartnerValid(this.selectedPartner());
  }

  /** This method and the next return false when there was no room for all files. */
  selectAllAttachments(): boolean {
    const chosen = this.selectedAttachmentIds();
    const others = this.availableAttachments().filter(({ id }) => !chosen.includes(id));
    const ids = [...chosen, ...others.map(({ id }) => id)];
    this.selectedAttachmentIds.set(ids.slice(0, this.validator.MAX_ATTACHMENTS_COUNT));
    return ids.length <= this.validator.MAX_ATTACHMENTS_COUNT;
  }

  toggleAttachment(id: number): boolean {
    const chosen = this.selectedAttachmentIds();
    const isChosen = chosen.includes(id);
    if (!isChosen && this.isAttachmentsLimitReached()) return false;
    this.selectedAttachmentIds.set(isChosen ? chosen.filter((other) => other !== id) : [...chosen, id]);
    return true;
  }

  unselectAllAttachments(): void {
    this.selectedAttachmentIds.set([]);
  }

  sendIssueToPartner(partner: Partnership): Promise<Outcome> {
    return this.partnershipsRepository.sendIssueToPartner(this.issueId, partner, {
      title: this.title().trim(),
      description: this.links.getOriginalContent(this.description() ?? ''),
      client_info_available_for_partner: this.clientInfoAvailableForPartner(),
      attachment_ids: this.selectedAttachmentIds(),
    });
  }

  private async loadPartnerships(): Promise<boolean> {
    const answer = await this.partnershipsRepository.getNewPartnership(this.issueId);
    if (!answer) return false;
    this.availablePartners.set(answer.partnerships);
    this.availableAttachments.set(answer.attachments);
    if (answer.partnerships.length === 1) this.selectedPartner.set(answer.partnerships[0]);
    return true;
  }

  private async showDescription(description: string): Promise<void> {
    this.description.set(await this.links.editable(description));
  }
}
