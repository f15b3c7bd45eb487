import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { LibChipFilterComponent } from '@kit/date-time/lib-chip-filter.component';
import { LibBadgeComponent } from '@kit/people/lib-badge.component';
import { LibListTitleComponent } from '@kit/people/lib-list-title.component';
import { TranslatePipe } from '@ngx-translate/core';
import { ClientsViewModel } from './clients.view-model';

/** Switches between companies and contacts, or is the title of the only list that the agent may see. */
@Component({
  selector: 'app-clients-navigation-tabs',
  imports: [LibBadgeComponent, LibChipFilterComponent, LibListTitleComponent, TranslatePipe],
  host: { class: 'chips' },
  template: `
    @for (tab of vm.tabs; track tab.name) {
      @let title = 'pages.clients.tabs.' + tab.name | translate;
      @let count = tab.list.state().totalCount;
      @if (vm.tabs.length === 1) {
        <lib-list-title [title]="title" [count]="count" />
      } @else {
        <lib-chip-filter
          [class.selected]="tab.name === vm.selectedTab()"
          [attr.data-testid]="tab.name"
          (click)="vm.selectedTab.set(tab.name)"
        >
          {{ title }}
          @if (count) {
            <lib-badge [class.active]="tab.name === vm.selectedTab()">{{ count }}</lib-badge>
          }
        </lib-chip-filter>
      }
    }
  `,
  styles: `
    lib-badge {
      --badge-background: var(--surface-sunken);
      --badge-color: var(--TEXT_BASE_ON_LIGHT_SHIFT_UP);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ClientsNavigationTabsComponent {
  protected readonly vm = inject(ClientsViewModel);
}
