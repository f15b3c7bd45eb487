import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import {
  type StructurePlan,
  StructurePlanOwnerType,
  type StructurePlanShape,
} from '@app/models/structure-plan';
import { StructurePlanComponent } from '@app/components/structure-plan/structure-plan.component';
import { LibraryExampleComponent } from '../library-example.component';
import { injectSay } from '../sample-text';

const FLOOR = `<svg xmlns="http://www.w3.org/2000/svg" width="800" height="600">
  <path d="M0 0h800v600H0z" fill="#eef2f7"/>
  <path d="M20 20h760v560H20zM20 300h300M400 300h380M400 20v200M400 300v280" fill="none" stroke="#8794a8" stroke-width="10"/>
</svg>`;

function room(ownerName: string, color: string, svg: string): StructurePlanShape {
  const owner = { ownerId: 1, ownerSequentialId: 1, ownerType: StructurePlanOwnerType.EQUIPMENT };
  return { ...owner, ownerName, color, svg, description: '' };
}

@Component({
  selector: 'app-structure-plan-section',
  imports: [LibraryExampleComponent, StructurePlanComponent],
  template: `
    <app-library-example
      name="Plan of a site"
      code='<app-structure-plan [structurePlan]="plan" (shapeClick)="open($event)" />'
    >
      <app-structure-plan [structurePlan]="PLAN" (shapeClick)="tapped.set($event.ownerName)" />
      <output>{{ tapped() }}</output>
    </app-library-example>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class StructurePlanSection {
  protected readonly say = injectSay();
  protected readonly tapped = signal('');
  protected readonly PLAN: StructurePlan = {
    imageUrl: `data:image/svg+xml,${encodeURIComponent(FLOOR)}`,
    shapes: [
      room(this.say('Котёл', 'Boiler'), '#d9822b', '<rect x="60" y="60" width="260" height="180" />'),
      room(this.say('Насос', 'Pump'), '#2f7de1', '<circle cx="590" cy="160" r="90" />'),
      room(
        this.say('Ворота', 'Gate'),
        '',
        '<path d="M460 540 600 360l140 180z" fill="#3a9d6a55" stroke="#3a9d6a" />',
      ),
    ],
  };
}
