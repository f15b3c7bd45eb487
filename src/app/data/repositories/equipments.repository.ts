import { inject, Injectable } from '@angular/core';
import { foundRecord, type RecordAnswer, recordIn } from '@app/core/records/no-such-record';
import type { Reading } from '@app/core/records/reading';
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
import type { HttpClientResult } from '@kit/http/http-client-result';
import { isRecord, onlyRecord, recordOrErrors } from './answered-record';
import { EquipmentPages } from './equipment-pages';
import { IssuePages } from './issue-pages';
import { bodyOf, ServerOrLocal } from './server-or-local';
import { asksForSome } from './stored-pages';

export interface EquipmentsListRequest {
  page?: number;
  /** Whose equipment is listed. */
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

  /** What the account has defined for filtering; only the server can tell. */
  async getFiltersData(): Promise<CustomParameterFilterDefinition[] | undefined> {
    return (await bodyOf(this.apiSource.getFiltersData()))?.customParametersFilters;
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

  /** For a card, which says why it has nothing to show. */
  openEquipment(sequentialId: number): Promise<Reading<RecordAnswer<Equipment>>> {
    return this.serverOrLocal.read({
      apiCall: async () => recordIn(await this.apiSource.getEquipment(sequentialId)),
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

  /** A refused record comes back as its `errors`, for the form to show. */
  createEquipment(body: object): Promise<Equipment | { errors: unknown } | undefined> {
    return this.serverOrLocal.call({
      apiCall: async () => recordOrErrors(await this.apiSource.createEquipment(body)),
      withToast: true,
      saver: async (answer) => {
        if (isRecord(answer)) await this.keep(answer as Equipment);
      },
    });
  }

  updateEquipment(sequentialId: number, body: object): Promise<Equipment | undefined> {
    return this.serverOrLocal.call({
      apiCall: () => this.acceptedChange(this.apiSource.updateEquipment(sequentialId, body)),
      withToast: true,
      saver: (equipment) => this.saveChanged(equipment),
    });
  }

  updateEquipmentInheritance(sequentialId: number, body: object): Promise<Equipment | undefined> {
    return this.serverOrLocal.send(
      () => this.acceptedChange(this.apiSource.updateEquipmentInheritance(sequentialId, body)),
      (equipment) => this.saveChanged(equipment),
    );
  }

  getEquipmentIssues(
    sequentialId: number,
    page: number,
    sort?: string,
    replace = true,
  ): Promise<Reading<PagedCollection<Issue>>> {
    return this.issuePages.get({
      apiCall: () => bodyOf(this.apiSource.getEquipmentIssues(sequentialId, { page, sort_by: sort })),
      page,
      where: { equipments: treeWith('sequential_id', sequentialId) },
      list: `issues of equipment ${sequentialId}`,
      replace,
      withToast: true,
    });
  }

  /** Nothing when the server did not agree; the agent then knows why. */
  private async acceptedChange(
    result: Promise<HttpClientResult<Equipment | { error: unknown }>>,
  ): Promise<Equipment | undefined> {
    return onlyRecord(await bodyOf(result)) as Equipment | undefined;
  }

  private async saveChanged(equipment: Equipment): Promise<void> {
    this.eventsBus.publish('outdated:issue_item');
    await this.keep(equipment);
  }

  /** Whoever hears of the change may read the copy. */
  private async keep(equipment: Equipment): Promise<void> {
    this.recordChanges.agreed('equipment', equipment.id);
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
