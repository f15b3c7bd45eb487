import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import type { CheckListItem } from '@app/models/check-list-item';
import { ExpandedHeaders } from '../expanded-headers';
import { CheckListHeaderComponent } from './check-list-header.component';
import { CheckListPointComponent } from './check-list-point.component';

/** A point, or a header with everything below it. */
@Component({
  selector: 'app-check-list-item',
  imports: [CheckListHeaderComponent, CheckListPointComponent],
  template: `
    @let item = checkListItem();
    @if (item.item_type === 'header') {
      <app-check-list-header
        [checkListItem]="item"
        [itemPosition]="itemPosition()"
        [isExpanded]="isExpanded()"
      />
      @if (isExpanded()) {
        <div class="children">
          @for (child of item.children; track child.id) {
            <app-check-list-item [checkListItem]="child" [parentPosition]="itemPosition()" />
          }
        </div>
      }
    } @else {
      <app-check-list-point [checkListItem]="item" [itemPosition]="itemPosition()" />
    }
  `,
  styles: `
    :host {
      display: block;
    }
    .children {
      padding-left: 14px;
    }
    .children > app-check-list-item {
      border-top: 1px solid var(--line-faint);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CheckListItemComponent {
  readonly checkListItem = input.required<CheckListItem>();
  /** The number of the header above, such as "1.2". */
  readonly parentPosition = input('');

  private readonly expandedState = toSignal(inject(ExpandedHeaders).headersIsExpandedState$, {
    requireSync: true,
  });
  protected readonly isExpanded = computed(() => !!this.expandedState()[this.checkListItem().id]);
  protected readonly itemPosition = computed(
    () => `${this.parentPosition()}${this.checkListItem().position}.`,
  );
}
