import { inject, Injectable } from '@angular/core';
import { foundRecord } from '@app/core/records/record-answer';
import { LoaderProvider } from '@app/core/ui/loader.provider';
import { ModalPages } from '@app/core/ui/modal-pages';
import { RelationFieldsRepository } from '@app/data/repositories/relation-fields.repository';
import type { Equipment } from '@app/models/equipment';
import {
  type ScannedRecord,
  ScannedLinkResolver,
  ScannedLinkType,
} from '@app/services/scanner/scanned-link.resolver';
import { TranslateService } from '@ngx-translate/core';

/** Finds equipment for a ticket by scanning its tag. */
@Injectable({ providedIn: 'root' })
export class ScannedEquipmentPicker {
  private readonly loaderProvider = inject(LoaderProvider);
  private readonly modalPages = inject(ModalPages);
  private readonly relationFieldsRepository = inject(RelationFieldsRepository);
  private readonly scannedLinkResolver = inject(ScannedLinkResolver);
  private readonly translate = inject(TranslateService);

  /**
   * Returns the ids of the item and of all items in which it stands.
   * @param refuse tells the agent why the ticket can't have the item.
   */
  async choose(refuse: (reason: string) => unknown): Promise<number[] | undefined> {
    const scanned = await this.scannedLinkResolver.scanAndFindRecord();
    const equipment = scanned && (await this.equipmentOf(scanned));
    if (!equipment) return undefined;

    const reason = this.reasonAgainst(equipment);
    if (reason) return void refuse(reason);
    return this.loaderProvider.during(() =>
      this.relationFieldsRepository.getSelfAndAncestorIds(equipment.id),
    );
  }

  private async equipmentOf({ scannedText, found }: ScannedRecord): Promise<Equipment | null | undefined> {
    if (!found) {
      const { EquipmentsSearchPage } = await import('./equipments-search.page');
      return this.modalPages.open(EquipmentsSearchPage, { searchString: scannedText });
    }
    if (found.type === ScannedLinkType.Issue) return undefined;
    const equipment = foundRecord(found.equipment);
    return equipment?.canCreateIssue ? equipment : undefined;
  }

  /** Returns why no ticket can have the item; nothing when it can. */
  reasonAgainst({ company, maintenanceEntity }: Equipment): string | undefined {
    const text = (key: string, names: object) =>
      this.translate.instant(`modals.client.${key}`, names) as string;
    if (company && !company.active) return text('equipment-company-not-active', { company: company.name });
    if (maintenanceEntity && !maintenanceEntity.active) {
      return text('equipment-entity-not-active', { entityName: maintenanceEntity.name });
    }
    return undefined;
  }
}
