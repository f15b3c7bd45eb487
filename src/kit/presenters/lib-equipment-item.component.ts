import { ChangeDetectionStrategy, Component, computed, input, linkedSignal, output } from '@angular/core';
import { RotatedStateDirective } from '../directives/rotated-state.directive';
import { ArrowTriangleDownIconComponent } from '../icons/arrow-triangle-down-icon.component';
import { LibTranslatePipe } from '../pipes/lib-translate.pipe';

export interface EquipmentNode {
  id: number;
  sequential_id: number;
  display_name: string;
  children?: EquipmentNode[] | null;
}

/** A row of an equipment tree with the rows below it. The top row emits the events of the whole tree. */
@Component({
  selector: 'lib-equipment-item',
  imports: [ArrowTriangleDownIconComponent, LibTranslatePipe, RotatedStateDirective],
  template: `
    <div class="list-item-wrapper" [class.without-children]="!hasChildren()">
      @if (hasChildren()) {
        <button
          class="arrow"
          type="button"
          [attr.aria-expanded]="!isMinimized()"
          [attr.aria-label]="(isMinimized() ? 'defaults.expand' : 'defaults.collapse') | translate"
          (click)="toggleMinimized($event)"
        >
          <arrow-triangle-down-icon
            width="16"
            height="16"
            [rotatedState]="isMinimized() ? 'closed' : 'opened'"
          />
        </button>
      }
      <button class="name" type="button" (click)="showEquipment($event)">
        {{ equipment().display_name }}
      </button>
    </div>
    @if (!isMinimized()) {
      @for (child of equipment().children; track child.id) {
        <lib-equipment-item
          class="child-equipment-item"
          [equipment]="child"
          [canShowEquipment]="canShowEquipment()"
          (equipmentToggled)="equipmentToggled.emit()"
          (openEquipmentInfo)="openEquipmentInfo.emit($event)"
        />
      }
    }
  `,
  styles: `
    :host {
      display: block;
    }
    .list-item-wrapper {
      display: flex;
      align-items: flex-start;
    }
    .without-children {
      padding-left: var(--padding-left-without-children, 32px);
    }
    button {
      min-height: var(--tap-target);
      padding: 10px 0;
      border-radius: 8px;
      text-align: start;
    }
    .arrow {
      flex: none;
      width: var(--tap-target);
      margin-left: -12px;
      color: var(--ICON_FAINT_ON_LIGHT);
      text-align: center;
    }
    .name {
      flex: 1;
      min-width: 0;
      overflow-wrap: anywhere;
    }
    .child-equipment-item {
      --padding-left-without-children: 32px;
      padding-left: 16px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LibEquipmentItemComponent {
  readonly equipment = input.required<EquipmentNode>();
  readonly canShowEquipment = input(true);
  readonly equipmentToggled = output();
  readonly openEquipmentInfo = output<number>();

  protected readonly hasChildren = computed(() => !!this.equipment().children?.length);
  /** Closed again when the row shows other equipment. */
  protected readonly isMinimized = linkedSignal({ source: this.equipment, computation: () => true });

  protected toggleMinimized(event: Event): void {
    event.stopPropagation();
    this.isMinimized.update((minimized) => !minimized);
    this.equipmentToggled.emit();
  }

  protected showEquipment(event: Event): void {
    if (!this.canShowEquipment()) return this.toggleMinimized(event);
    event.stopPropagation();
    this.openEquipmentInfo.emit(this.equipment().sequential_id);
  }
}
