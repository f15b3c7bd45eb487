import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { PlatformDefinitionService } from '../services/platform-definition.service';

@Component({
  selector: 'lib-bottom-nav-bar',
  host: { '[class.ios]': 'isIos' },
  template: `
    <ng-content select="[left-buttons]" />
    <ng-content select="[middle-button]" />
    <ng-content select="[right-buttons]" />
  `,
  styles: `
    :host {
      display: flex;
      align-items: flex-start;
      justify-content: space-evenly;
      padding: 4px 0 8px;
      border-top: 1px solid var(--line-faint);
      background: var(--surface);
    }
    :host(.ios) {
      padding-bottom: var(--ion-safe-area-bottom, 0px);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LibBottomNavBarComponent {
  protected readonly isIos = inject(PlatformDefinitionService).isIos();
}
