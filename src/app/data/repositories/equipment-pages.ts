import { inject, Injectable } from '@angular/core';
import type { BodyOrNothing } from '@app/core/http/request.service';
import type { Reading } from '@app/core/records/reading';
import { RecordChanges } from '@app/core/records/record-changes';
import { SeenRecords } from '@app/core/records/seen-records';
import type { Equipment as EquipmentEntity } from '@app/data/entities/equipment.entity';
import { EquipmentsDbSource } from '@app/data/db-sources/equipments.db-source';
import type { Equipment } from '@app/models/equipment';
import { type PagedRecords } from '@app/models/paged';
import { EquipmentDbSerializer } from '@app/data/serializers/equipment.db-serializer';
import type { FindOptionsWhere } from 'typeorm';
import { ServerOrLocal } from './server-or-local';
import { storedRecords } from './stored-pages';

interface EquipmentPageOptions {
  apiCall: () => Promise<BodyOrNothing<PagedRecords<Equipment>>>;
  page?: number;
  /** Finds the list's equipment on the phone. */
  where?: FindOptionsWhere<EquipmentEntity>;
  /** Whether equipment that is stored already takes the version of the list. */
  replace: boolean;
  waitsForServer?: boolean;
}

/** The pages of every list of equipment. Offline there is neither filter nor search. */
@Injectable({ providedIn: 'root' })
export class EquipmentPages {
  private readonly dbSource = inject(EquipmentsDbSource);
  private readonly serializer = inject(EquipmentDbSerializer);
  private readonly recordChanges = inject(RecordChanges);
  private readonly seenRecords = inject(SeenRecords);
  private readonly serverOrLocal = inject(ServerOrLocal);

  get(options: EquipmentPageOptions): Promise<Reading<PagedRecords<Equipment>>> {
    const { apiCall, page, where = {}, replace, waitsForServer } = options;
    return this.serverOrLocal.read({
      apiCall,
      withToast: true,
      saver: ({ records }, asked) => {
        this.seenRecords.remember('equipment', records, asked);
        const unchanged = this.recordChanges.unchangedSince(asked, 'equipment', records);
        return this.dbSource.saveEquipments(this.serializer.mapToEntities(unchanged), replace);
      },
      fallback: () => this.storedPage(page, where),
      waitsForServer,
    });
  }

  private storedPage(
    page: number | undefined,
    where: FindOptionsWhere<EquipmentEntity>,
  ): Promise<PagedRecords<Equipment> | undefined> {
    return storedRecords(page, async (range) => {
      const order = { displayName: 'ASC' } as const;
      const [rows, count] = await this.dbSource.getEquipmentsWithCount({ where, order, ...range });
      return [this.serializer.mapFromEntities(rows), count];
    });
  }
}
