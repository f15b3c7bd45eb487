import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { RouterLink } from '@angular/router';
import { CurrentUserProvider } from '@app/core/session/current-user.provider';
import { NavService } from '@app/core/ui/nav.service';
import { type MaterialAssetsDocument, WAREHOUSE_SIDES } from '@app/models/material-assets-document';
import { LibFactComponent } from '@kit/presenters/lib-fact.component';
import { TranslatePipe } from '@ngx-translate/core';

/** The warehouses that a document's goods leave and enter, each of which leads to its own card. */
@Component({
  selector: 'app-document-moves-fields',
  imports: [LibFactComponent, RouterLink, TranslatePipe],
  template: `
    @for (move of moves(); track move.side) {
      <lib-fact
        [attr.data-testid]="move.side + '-warehouse'"
        [label]="'pages.issue-documents.' + move.side + '-warehouse' | translate"
      >
        @if (move.address) {
          <a class="wide-link" [routerLink]="move.address" (click)="$event.stopPropagation()">{{
            move.name
          }}</a>
        } @else {
          <span>{{ move.name }}</span>
        }
      </lib-fact>
    }
  `,
  styleUrl: './document-fields.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DocumentMovesFieldsComponent {
  private readonly navService = inject(NavService);
  private readonly user = toSignal(inject(CurrentUserProvider).user$);

  readonly document = input.required<MaterialAssetsDocument>();

  protected readonly moves = computed(() =>
    WAREHOUSE_SIDES[this.document().docType].map((side) => {
      const warehouse = this.document()[`${side}Warehouse`];
      const address = warehouse && `/warehouses/${warehouse.sequentialId}`;
      const isOpen = !!address && !!this.user()?.can_show_warehouses && this.navService.hasPage(address);
      return { side, name: warehouse?.name, address: isOpen ? address : undefined };
    }),
  );
}
