import { booleanAttribute, ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { CustomCheckboxComponent } from '@kit/fields/custom-checkbox.component';
import type { EquipmentTreeNode } from '@app/models/client-relations';
import { ArrowRightOutline24IconComponent } from '@kit/icons/arrow-right-outline-24-icon.component';
import { TranslatePipe } from '@ngx-translate/core';
import { PathPresenterComponent } from '../tree-select/path-presenter.component';

/** An item of the equipment tree. The items inside it have rows of their own. */
@Component({
  selector: 'equipments-list-item',
  imports: [ArrowRightOutline24IconComponent, CustomCheckboxComponent, PathPresenterComponent, TranslatePipe],
  template: `
    <div class="row">
      @if (equipment().isParent) {
        <button
          type="button"
          class="toggle"
          [class.open]="isOpen()"
          [attr.aria-expanded]="isOpen()"
          [attr.aria-label]="
            ((isOpen() ? 'defaults.collapse' : 'defaults.expand') | translate) +
            ': ' +
            equipment().displayName
          "
          (click)="toggleOpen.emit()"
        >
          <arrow-right-outline-24-icon width="20" height="20" />
        </button>
      } @else {
        <span class="toggle"></span>
      }
      <button
        type="button"
        class="entry"
        role="checkbox"
        [attr.aria-checked]="checked()"
        [disabled]="disabled()"
        (click)="selectHandler.emit()"
      >
        <span class="text" [class.chosen]="checked()">
          {{ equipment().displayName }}
          @if (path().length) {
            <path-presenter [path]="path()" />
          }
        </span>
        <custom-checkbox [checked]="checked()" [disabled]="disabled()" />
      </button>
    </div>
  `,
  styleUrl: '../tree-select/tree-select-item.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EquipmentsListItemComponent {
  readonly equipment = input.required<EquipmentTreeNode>();
  readonly isOpen = input(false);
  readonly checked = input(false);
  readonly disabled = input(false);
  /** Shows the item's place, for the results of a search. */
  readonly withPath = input(false, { transform: booleanAttribute });

  readonly toggleOpen = output();
  readonly selectHandler = output();

  protected readonly path = computed(() => {
    const ancestors = this.withPath() ? this.equipment().ancestors.slice(0, -1) : [];
    return ancestors.map(({ id, displayName }) => ({ id, name: displayName }));
  });
}
