import { inject, Injectable } from '@angular/core';
import { replaceRows, saveOwnedRows, updateRows } from '@app/core/database/rows';
import { SqlService } from '@app/core/database/sql.service';
import type { Equipment } from '@app/data/entities/equipment.entity';
import { MaterialAssetsDocumentEquipment } from '@app/data/entities/material-assets-document-equipment.entity';
import { MaterialAssetsDocumentItem } from '@app/data/entities/material-assets-document-item.entity';
import { MaterialAssetsDocument } from '@app/data/entities/material-assets-document.entity';
import type {
  MaterialAssetsDocumentItem as ItemRecord,
  MaterialAssetsDocument as DocumentRecord,
} from '@app/models/material-assets-document';
import type { FindManyOptions } from 'typeorm';
import { getLinkedEquipments } from './linked-equipments';

/** The stored inventory documents, their items and the equipment they move. */
@Injectable({ providedIn: 'root' })
export class DocumentsDbSource {
  private readonly sql = inject(SqlService);

  getDocumentsWithCount(
    options: FindManyOptions<MaterialAssetsDocument>,
  ): Promise<[MaterialAssetsDocument[], number]> {
    return this.sql.db.getRepository(MaterialAssetsDocument).findAndCount(options);
  }

  async getDocument(number: number): Promise<MaterialAssetsDocument | undefined> {
    const documents = this.sql.db.getRepository(MaterialAssetsDocument);
    return (await documents.findOneBy({ sequentialId: number })) ?? undefined;
  }

  saveDocuments(documents: readonly DocumentRecord[]): Promise<void> {
    return this.sql.transaction((manager) => updateRows(manager, MaterialAssetsDocument, 'id', documents));
  }

  getItemsWithCount(
    options: FindManyOptions<MaterialAssetsDocumentItem>,
  ): Promise<[MaterialAssetsDocumentItem[], number]> {
    return this.sql.db.getRepository(MaterialAssetsDocumentItem).findAndCount(options);
  }

  saveItems(documentNumber: number, items: readonly ItemRecord[], replace: boolean): Promise<void> {
    const owner = { documentSequentialId: documentNumber };
    return this.sql.transaction((manager) =>
      saveOwnedRows(manager, MaterialAssetsDocumentItem, owner, items, replace),
    );
  }

  saveItem(documentNumber: number, item: ItemRecord): Promise<void> {
    return this.sql.transaction((manager) =>
      replaceRows(manager, MaterialAssetsDocumentItem, 'id', [
        { ...item, documentSequentialId: documentNumber },
      ]),
    );
  }

  deleteItem(id: number): Promise<void> {
    return this.sql.remove(MaterialAssetsDocumentItem, { id });
  }

  saveEquipmentLinks(
    documentNumber: number,
    equipmentIds: readonly number[],
    replace: boolean,
  ): Promise<void> {
    const owner = { documentSequentialId: documentNumber };
    const links = equipmentIds.map((equipmentId) => ({ equipmentId }));
    return this.sql.transaction((manager) =>
      saveOwnedRows(manager, MaterialAssetsDocumentEquipment, owner, links, replace),
    );
  }

  deleteEquipmentLink(documentNumber: number, equipmentId: number): Promise<void> {
    const link = { documentSequentialId: documentNumber, equipmentId };
    return this.sql.remove(MaterialAssetsDocumentEquipment, link);
  }

  getEquipmentsWithCount(
    documentNumber: number,
    offset: number,
    limit: number,
  ): Promise<[Equipment[], number]> {
    const owner = { documentSequentialId: documentNumber };
    return getLinkedEquipments(this.sql.db, MaterialAssetsDocumentEquipment, owner, offset, limit);
  }
}
