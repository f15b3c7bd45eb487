import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { EmptyNoticeComponent } from '@app/components/empty-notice/empty-notice.component';
import { LoadFailedComponent } from '@app/components/list-end/load-failed.component';
import { StructurePlanComponent } from '@app/components/structure-plan/structure-plan.component';
import { recordNumber } from '@app/core/shared/record-number';
import { safeJsonParse } from '@app/core/shared/safe-json-parse';
import { LoaderProvider } from '@app/core/ui/loader.provider';
import { NavService } from '@app/core/ui/nav.service';
import { StructurePlansRepository } from '@app/data/repositories/structure-plans.repository';
import { SideMenuDirective } from '@app/directives/side-menu.directive';
import type { StructurePlan, StructurePlanShape } from '@app/models/structure-plan';
import { IonContent } from '@ionic/angular/ion-content';
import { LibPageHeaderComponent } from '@kit/headers/lib-page-header.component';
import { SelectionPlusDuotone24IconComponent } from '@kit/icons/selection-plus-duotone-24-icon.component';
import { TranslatePipe } from '@ngx-translate/core';
import { ShapeModalComponent } from './shape-modal.component';

/** The plan of a company, service aim or equipment item. A tap on a figure shows its record. */
@Component({
  selector: 'structure-plan-page',
  imports: [
    EmptyNoticeComponent,
    IonContent,
    LibPageHeaderComponent,
    LoadFailedComponent,
    ShapeModalComponent,
    StructurePlanComponent,
    TranslatePipe,
  ],
  hostDirectives: [SideMenuDirective],
  template: `
    <lib-page-header [title]="ownerName" (back)="navService.back()" />
    <ion-content>
      @if (structurePlan(); as plan) {
        <app-structure-plan [structurePlan]="plan" (shapeClick)="openShapeModal($event)" />
      } @else if (isLoaded()) {
        @if (isPlanPresent) {
          <app-load-failed class="alone" text="components.structure-plan.load-failed" (retry)="load()" />
        } @else {
          <app-empty-notice data-testid="empty" [icon]="PlanIcon">{{
            'pages.structure-plan.no-plan' | translate
          }}</app-empty-notice>
        }
      }
    </ion-content>
    <app-shape-modal
      [shape]="selectedShape()"
      [isOpen]="isShapeModalOpen()"
      (handleClose)="isShapeModalOpen.set(false)"
    />
  `,
  styles: `
    lib-page-title {
      -webkit-line-clamp: 1;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class StructurePlanPage {
  private readonly loaderProvider = inject(LoaderProvider);
  private readonly repository = inject(StructurePlansRepository);
  protected readonly navService = inject(NavService);

  /** Passed on by the owner's card. An address from outside may hold anything. */
  private readonly owner = inject(ActivatedRoute).snapshot.paramMap;
  protected readonly ownerName = this.owner.get('ownerName') ?? '';
  protected readonly isPlanPresent = safeJsonParse<unknown>(this.owner.get('isPlanPresent')) === true;

  protected readonly PlanIcon = SelectionPlusDuotone24IconComponent;
  protected readonly structurePlan = signal<StructurePlan | undefined>(undefined);
  /** Whether it is known if there is a plan. */
  protected readonly isLoaded = signal(!this.isPlanPresent);
  protected readonly selectedShape = signal<StructurePlanShape | undefined>(undefined);
  protected readonly isShapeModalOpen = signal(false);

  constructor() {
    if (this.isPlanPresent) void this.load();
  }

  protected async load(): Promise<void> {
    const ownerId = recordNumber(this.owner.get('ownerId')) ?? 0;
    const ownerType = this.owner.get('ownerType') ?? '';
    this.structurePlan.set(
      await this.loaderProvider.during(() => this.repository.getStructurePlan(ownerId, ownerType)),
    );
    this.isLoaded.set(true);
  }

  protected openShapeModal(shape: StructurePlanShape): void {
    this.selectedShape.set(shape);
    this.isShapeModalOpen.set(true);
  }
}
