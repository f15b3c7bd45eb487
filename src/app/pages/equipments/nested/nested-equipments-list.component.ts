import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  type ElementRef,
  inject,
  input,
  output,
  signal,
  viewChildren,
} from '@angular/core';
import type { NodeRow, TreeRow } from '@app/modals/equipments-hierarchy/equipment-tree';
import { LevelEndComponent } from '@app/modals/equipments-hierarchy/level-end.component';
import type { Equipment } from '@app/models/equipment';
import { NavController } from '@ionic/angular/nav-controller';
import { ArrowTriangleDownIconComponent } from '@kit/icons/arrow-triangle-down-icon.component';
import { TranslatePipe } from '@ngx-translate/core';

/** A block is higher than the screen, so drawing the neighbours of the visible blocks is enough. */
const BLOCK = 30;
const ROW_HEIGHT = 48;

/** The rows of the tree. Only those near the screen are drawn, so that thousands of rows stay quick. */
@Component({
  selector: 'app-nested-equipments-list',
  imports: [ArrowTriangleDownIconComponent, LevelEndComponent, TranslatePipe],
  host: { class: 'surface-card' },
  template: `
    @for (block of blocks(); track $index) {
      @let isDrawn = isNear($index);
      <div
        #block
        [attr.data-index]="$index"
        [style.height.px]="isDrawn ? null : heightOf($index, block.length)"
      >
        @if (isDrawn) {
          @for (row of block; track row.key) {
            <div class="row" data-testid="nested-equipment" [style.--depth]="row.depth">
              @if (row.node) {
                @let node = row.node;
                @if (node.isParent) {
                  <button
                    type="button"
                    class="toggle"
                    [class.open]="row.isOpen"
                    [attr.aria-expanded]="row.isOpen"
                    [attr.aria-label]="
                      ((row.isOpen ? 'defaults.collapse' : 'defaults.expand') | translate) +
                      ': ' +
                      node.displayName
                    "
                    (click)="toggleRow.emit(row)"
                  >
                    <arrow-triangle-down-icon width="16" height="16" />
                  </button>
                }
                <button type="button" class="name" (click)="openEquipmentCard(node)">
                  {{ node.displayName }}
                </button>
              } @else {
                <app-level-end [level]="row.level" />
              }
            </div>
          }
        }
      </div>
    }
  `,
  styleUrl: './nested-equipments-list.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NestedEquipmentsListComponent {
  private readonly navController = inject(NavController);

  readonly rows = input.required<readonly TreeRow<Equipment>[]>();
  readonly toggleRow = output<NodeRow<Equipment>>();

  protected readonly blocks = computed(() => {
    const rows = this.rows();
    return Array.from({ length: Math.ceil(rows.length / BLOCK) }, (_, i) =>
      rows.slice(i * BLOCK, (i + 1) * BLOCK),
    );
  });
  private readonly elements = viewChildren<ElementRef<HTMLElement>>('block');
  private readonly inView = signal<ReadonlySet<number>>(new Set([0]));
  /** The heights of blocks that are not drawn now. */
  private readonly heights = new Map<number, number>();

  constructor() {
    effect((onCleanup) => {
      const observer = new IntersectionObserver((entries) => this.follow(entries));
      for (const { nativeElement } of this.elements()) observer.observe(nativeElement);
      onCleanup(() => observer.disconnect());
    });
  }

  protected isNear(index: number): boolean {
    return [index - 1, index, index + 1].some((near) => this.inView().has(near));
  }

  protected heightOf(index: number, rows: number): number {
    return this.heights.get(index) ?? rows * ROW_HEIGHT;
  }

  protected openEquipmentCard({ sequentialId }: Equipment): void {
    void this.navController.navigateForward(['/equipments', sequentialId]);
  }

  private follow(entries: readonly IntersectionObserverEntry[]): void {
    const inView = new Set(this.inView());
    for (const { target, isIntersecting, boundingClientRect } of entries) {
      const index = Number((target as HTMLElement).dataset['index']);
      if (isIntersecting) inView.add(index);
      else inView.delete(index);
      this.heights.set(index, boundingClientRect.height);
    }
    // Below another page no block is visible. The old ones are kept, so that the place in the list is not lost.
    if (inView.size) this.inView.set(inView);
  }
}
