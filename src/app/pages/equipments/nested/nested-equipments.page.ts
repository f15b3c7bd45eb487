import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { StoredCopyNoticeComponent } from '@app/components/stored-copy-notice/stored-copy-notice.component';
import { PickerFrameComponent } from '@app/components/picker-frame/picker-frame.component';
import { knownRows } from '@app/core/lists/known-rows';
import type { ListAnswer } from '@app/core/lists/list-answer';
import { recordNumber } from '@app/core/shared/record-number';
import { NavService } from '@app/core/ui/nav.service';
import { injectRouteNumber } from '@app/core/ui/route-number';
import { EquipmentsRepository } from '@app/data/repositories/equipments.repository';
import { SideMenuDirective } from '@app/directives/side-menu.directive';
import { EquipmentTree } from '@app/modals/equipments-hierarchy/equipment-tree';
import type { Equipment } from '@app/models/equipment';
import { TranslatePipe } from '@ngx-translate/core';
import { NestedEquipmentsListComponent } from './nested-equipments-list.component';

/** The tree of everything inside an equipment item. A level loads when the agent opens it. */
@Component({
  selector: 'app-nested-equipments-page',
  imports: [StoredCopyNoticeComponent, NestedEquipmentsListComponent, PickerFrameComponent, TranslatePipe],
  host: { class: 'ion-page' },
  hostDirectives: [SideMenuDirective],
  template: `
    <app-picker-frame
      emptyText="pages.equipments.no-items-found"
      [list]="tree.root"
      [title]="'pages.nested-equipments.title' | translate"
      [withSearch]="false"
      [refreshable]="true"
      [debounce]="0"
      (goBack)="navService.back()"
    >
      @if (tree.root.showsStoredCopy()) {
        <app-stored-copy-notice (retry)="tree.root.reload()" (reconnected)="tree.root.reload()" />
      }
      @if (tree.rows().length) {
        <app-nested-equipments-list [rows]="tree.rows()" (toggleRow)="tree.toggle($event)" />
      }
    </app-picker-frame>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NestedEquipmentsPage {
  private readonly repository = inject(EquipmentsRepository);
  protected readonly navService = inject(NavService);

  private readonly number = injectRouteNumber();
  /**
   * The internal `id`, by which nested equipment is found. A link from outside has only the number, so the item is
   * loaded first.
   */
  private equipmentId = recordNumber(inject(ActivatedRoute).snapshot.paramMap.get('equipmentId'));

  protected readonly tree = new EquipmentTree<Equipment>(async (page, parentId) =>
    parentId
      ? knownRows(await this.repository.getNestedEquipments(parentId, { page }))
      : this.loadFirstLevel(page),
  );

  constructor() {
    void this.tree.root.reload();
  }

  private async loadFirstLevel(page: number): Promise<ListAnswer<Equipment>> {
    if (page === 1) this.tree.foldAll();
    this.equipmentId ??= (await this.repository.getEquipment(this.number))?.id;
    if (!this.equipmentId) return undefined;
    return knownRows(await this.repository.getNestedEquipments(this.equipmentId, { page }), async () => {
      const equipment = await this.repository.getEquipment(this.number);
      return equipment?.nestedEquipmentsCount;
    });
  }
}
