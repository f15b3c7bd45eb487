import { ChangeDetectionStrategy, Component, computed, inject, output } from '@angular/core';
import { LibChipFilterComponent } from '@kit/date-time/lib-chip-filter.component';
import { LibBadgeComponent } from '@kit/people/lib-badge.component';
import { TranslatePipe } from '@ngx-translate/core';
import { ServicesTab, ServicesViewModel } from './services.view-model';

@Component({
  selector: 'app-services-navigation-tabs',
  imports: [LibBadgeComponent, LibChipFilterComponent, TranslatePipe],
  host: { class: 'chips', '[class.busy]': 'vm.isLoading()', '[attr.inert]': 'vm.isLoading() ? "" : null' },
  template: `
    @for (tab of tabs(); track tab.name) {
      <lib-chip-filter
        [class.selected]="tab.name === vm.selectedTab()"
        [attr.data-testid]="tab.name"
        (click)="tabChange.emit(tab.name)"
      >
        {{ 'pages.services.tabs.' + tab.name | translate }}
        @if (tab.count) {
          <lib-badge [class.active]="tab.name === vm.selectedTab()">{{ tab.count }}</lib-badge>
        }
      </lib-chip-filter>
    }
  `,
  styles: `
    :host {
      transition: opacity 0.3s;
    }
    :host(.busy) {
      opacity: 0.6;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ServicesNavigationTabsComponent {
  protected readonly vm = inject(ServicesViewModel);

  readonly tabChange = output<ServicesTab>();

  protected readonly tabs = computed(() => [
    { name: ServicesTab.SERVICES, count: this.vm.services.state().totalCount },
    { name: ServicesTab.DOCUMENTS, count: this.vm.documents.state().totalCount },
  ]);
}
