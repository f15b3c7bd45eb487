import { booleanAttribute, ChangeDetectionStrategy, Component, computed, input, signal } from '@angular/core';
import { LinkToDirective } from '@app/directives/link-to.directive';
import type { PlacePart } from '@app/models/equipment';
import { ArrowTriangleDownIconComponent } from '@kit/icons/arrow-triangle-down-icon.component';
import type { BaseIconComponent } from '@kit/icons/base-icon.component';
import { ClientsIconComponent } from '@kit/icons/clients-icon.component';
import { EquipmentsIconComponent } from '@kit/icons/equipments-icon.component';
import { MaintenanceEntitiesIconComponent } from '@kit/icons/maintenance-entities-icon.component';
import { LibIconHostComponent } from '@kit/presenters/lib-icon-host.component';
import { TranslatePipe } from '@ngx-translate/core';

interface Entity {
  icon: new () => BaseIconComponent;
  section: string;
}

const ENTITY_TYPES = new Map<string | undefined, Entity>([
  ['company', { icon: ClientsIconComponent, section: 'companies' }],
  ['maintenance_entity', { icon: MaintenanceEntitiesIconComponent, section: 'maintenance_entities' }],
  ['equipment', { icon: EquipmentsIconComponent, section: 'equipments' }],
]);

/** The place of equipment as a path from the client down. Each part links to its card. */
@Component({
  selector: 'app-inheritance-info',
  imports: [ArrowTriangleDownIconComponent, LibIconHostComponent, TranslatePipe, LinkToDirective],
  template: `
    @if (currentPathPart(); as part) {
      <div class="part">
        @if (entity(); as entity) {
          <lib-icon-host [icon]="entity.icon" [size]="20" />
        }
        @if (hasLinks() && entity(); as entity) {
          <a [linkTo]="['/', entity.section, part.sequential_id]">{{ part.name }}</a>
        } @else {
          <span class="name">{{ part.name }}</span>
        }
        @if (canShowCollapseArrow() && nextPathParts().length) {
          <button
            type="button"
            [class.open]="isExpanded()"
            [attr.aria-expanded]="isExpanded()"
            [attr.aria-label]="
              ((isExpanded() ? 'defaults.collapse' : 'defaults.expand') | translate) + ': ' + part.name
            "
            (click)="toggle($event)"
          >
            <arrow-triangle-down-icon width="16" height="16" />
          </button>
        }
      </div>
      @if (isExpanded() && nextPathParts().length) {
        <app-inheritance-info
          canShowCollapseArrow
          [inheritancePath]="nextPathParts()"
          [hasLinks]="hasLinks()"
        />
      }
    }
  `,
  styles: `
    :host {
      display: block;
    }
    app-inheritance-info {
      padding-inline-start: 14px;
    }
    .part {
      display: flex;
      align-items: flex-start;
      gap: 8px;
    }
    lib-icon-host {
      flex: none;
      align-items: center;
      height: calc(1lh + 16px);
      line-height: inherit;
      color: var(--ICON_FAINT_ON_LIGHT);
    }
    a,
    .name {
      min-width: 0;
      padding: 8px 0;
      overflow-wrap: anywhere;
    }
    a {
      color: var(--TEXT_ACCENT_ON_LIGHT);
      text-decoration: none;
    }
    button {
      flex: none;
      width: 40px;
      height: calc(1lh + 16px);
      color: var(--ICON_FAINT_ON_LIGHT);
    }
    button:not(.open) arrow-triangle-down-icon {
      transform: rotate(-90deg);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InheritanceInfoComponent {
  readonly inheritancePath = input<readonly PlacePart[]>([]);
  readonly canShowCollapseArrow = input(false, { transform: booleanAttribute });
  /** False in a form, which would cover the page that a link opens. */
  readonly hasLinks = input(true);

  protected readonly isExpanded = signal(true);
  protected readonly currentPathPart = computed(() => this.inheritancePath().at(0));
  protected readonly nextPathParts = computed(() => this.inheritancePath().slice(1));
  protected readonly entity = computed(() => ENTITY_TYPES.get(this.currentPathPart()?.type));

  /** Stopped, since the field around the path reacts to taps too. */
  protected toggle(tap: Event): void {
    tap.stopPropagation();
    this.isExpanded.update((isExpanded) => !isExpanded);
  }
}
