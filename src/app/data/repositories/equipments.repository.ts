import { inject, Injectable } from '@angular/core';
import type { Reading } from '@app/core/records/reading';
import { foundRecord, type RecordAnswer } from '@app/core/records/record-answer';
import { RecordChanges } from '@app/core/records/record-changes';
import { EventsBus } from '@app/core/ui/events-bus';
import { EquipmentsApiSource } from '@app/data/api-sources/equipments.api-source';
import { EquipmentsDbSource } from '@app/data/db-sources/equipments.db-source';
import { treeWith } from '@app/data/db-sources/json-conditions';
import { EquipmentDbSerializer } from '@app/data/serializers/equipment.db-serializer';
import type { Equipment } from '@app/models/equipment';
import type { CustomParameterFilterDefinition } from '@app/models/filter-data';
import type { Issue } from '@app/models/issue';
import type { PagedCollection, PagedRecords } from '@app/models/paged';
import type { ServerRecord } from '@app/models/reference';
import type { Outcome } from '@kit/http/outcome';
import { EquipmentPages } from './equipment-pages';
import { IssuePages } from './issue-pages';
import { ServerOrLocal } from './server-or-local';
import { asksForSome } from './stored-pages';

export interface EquipmentsListRequest {
  page?: number;
  /** The `id` of the record whose equipment is listed. */
  resourceId?: number;
  mainFilters?: ServerRecord;
  customParamsFilters?: ServerRecord;
}

@Injectable({ providedIn: 'root' })
export class EquipmentsRepository {
  private readonly apiSource = inject(EquipmentsApiSource);
  private readonly dbSource = inject(EquipmentsDbSource);
  private readonly serializer = inject(EquipmentDbSerializer);
  private readonly equipmentPages = inject(EquipmentPages);
  private readonly issuePages = inject(IssuePages);
  private readonly recordChanges = inject(RecordChanges);
  private readonly serverOrLocal = inject(ServerOrLocal);
  private readonly eventsBus = inject(EventsBus);

  getEquipments(request: EquipmentsListRequest, replace = true): Promise<Reading<PagedRecords<Equipment>>> {
    const apiCall = () => this.apiSource.getEquipments(request);
    return this.equipmentPages.get({
      apiCall,
      page: request.page,
      replace,
      waitsForServer: asksForSome(request),
    });
  }

  /** The filters that the account has defined. Only the server knows them. */
  async getFiltersData(): Promise<CustomParameterFilterDefinition[] | undefined> {
    return (await this.apiSource.getFiltersData())?.customParametersFilters;
  }

  /** @param parentId the internal `id`. */
  getNestedEquipments(
    parentId: number,
    request: EquipmentsListRequest,
  ): Promise<Reading<PagedRecords<Equipment>>> {
    return this.equipmentPages.get({
      apiCall: () => this.apiSource.getNestedEquipments(parentId, request),
      page: request.page,
      where: { parentId },
      replace: false,
      waitsForServer: asksForSome(request),
    });
  }

  async getEquipment(sequentialId: number): Promise<Equipment | undefined> {
    return foundRecord((await this.openEquipment(sequentialId)).value);
  }

  /** For a card: also tells why there is no record. */
  openEquipment(sequentialId: number): Promise<Reading<RecordAnswer<Equipment>>> {
    return this.serverOrLocal.read({
      apiCall: () => this.apiSource.getEquipment(sequentialId),
      withToast: true,
      saver: async (equipment, asked) => {
        if (!this.recordChanges.changedSince('equipment', equipment.id, asked)) await this.save(equipment);
      },
      fallback: async () => {
        const entity = await this.dbSource.getEquipment(sequentialId);
        return entity && this.serializer.mapFromEntity(entity);
      },
    });
  }

  createEquipment(body: object): Promise<Outcome<Equipment>> {
    return this.serverOrLocal.change(
      () => this.apiSource.createEquipment(body),
      async (equipment) => {
        this.eventsBus.publish('created:record', 'equipment');
        await this.keep(equipment);
      },
    );
  }

  updateEquipment(sequentialId: number, body: object): Promise<Outcome<Equipment>> {
    return this.change(() => this.apiSource.updateEquipment(sequentialId, body));
  }

  updateEquipmentInheritance(sequentialId: number, body: object): Promise<Outcome<Equipment>> {
    return this.change(() => this.apiSource.updateEquipmentInheritance(sequentialId, body));
  }

  getEquipmentIssues(
    sequentialId: number,
    page: number,
    sort?: string,
    replace = true,
  ): Promise<Reading<PagedCollection<Issue>>> {
    return this.issuePages.get({
      apiCall: () => this.apiSource.getEquipmentIssues(sequentialId, { page, sort_by: sort }),
      page,
      where: { equipments: treeWith('sequential_id', sequentialId) },
      list: `issues of equipment ${sequentialId}`,
      replace,
      withToast: true,
    });
  }

  private change(apiCall: () => Promise<Outcome<Equipment>>): Promise<Outcome<Equipment>> {
    return this.serverOrLocal.change(apiCall, async (equipment) => {
      this.eventsBus.publish('outdated:issue_item');
      await this.keep(equipment);
    });
  }

  /** Stored before anybody is told, since whoever is told may read the copy. */
  private async keep(equipment: Equipment): Promise<void> {
    this.recordChanges.noteChange('equipment', equipment.id);
    try {
      await this.save(equipment);
    } finally {
      this.recordChanges.changed('equipment', equipment);
    }
  }

  private save(equipment: Equipment): Promise<void> {
    return this.dbSource.saveEquipment(this.serializer.mapToEntity(equipment));
  }
}
