import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { CacheState } from '@app/services/offline-cache/issue-cache-entry';
import { ArrowRightOutline24IconComponent } from '@kit/icons/arrow-right-outline-24-icon.component';
import { Refresh24IconComponent } from '@kit/icons/refresh-24-icon.component';
import { LibIconButtonComponent } from '@kit/rows/lib-icon-button.component';
import { TranslatePipe } from '@ngx-translate/core';
import { CacheStateIconComponent } from './cache-state-icon.component';

/** A row about something that is saved for offline work, with a button to try again after a failure. */
@Component({
  selector: 'app-states-list-row',
  imports: [
    ArrowRightOutline24IconComponent,
    CacheStateIconComponent,
    LibIconButtonComponent,
    Refresh24IconComponent,
    TranslatePipe,
  ],
  host: { '[class.failed]': 'state() === State.ERROR', '[class.outdated]': 'isStale()' },
  template: `
    <!-- Only the icon of a ticket opens a menu. -->
    <button
      type="button"
      class="state"
      [disabled]="!withDetailsButton()"
      [attr.aria-label]="'button.to-cancel' | translate"
      (click)="loaderClick.emit($event)"
    >
      <app-cache-state-icon [state]="state()" [isOutdated]="isOutdated()" [size]="20" />
    </button>
    <span class="text"><ng-content /></span>
    @if (state() === State.ERROR || isStale()) {
      <lib-icon-button
        class="flat"
        [attr.aria-label]="'modals.offline-modals.reload-outdated-collections' | translate"
        (click)="reloadClick.emit()"
      >
        <refresh-24-icon width="16" height="16" />
      </lib-icon-button>
      @if (withDetailsButton()) {
        <lib-icon-button
          class="flat"
          [attr.aria-label]="'button.more' | translate"
          (click)="goDetails.emit()"
        >
          <arrow-right-outline-24-icon width="16" height="16" />
        </lib-icon-button>
      }
    }
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: 4px;
      min-height: var(--row-target);
      padding: 4px 0;
      box-sizing: border-box;
      color: var(--TEXT_BASE_ON_LIGHT);
    }
    :host(.failed) {
      color: var(--TEXT_CRITIC_ON_LIGHT);
    }
    :host(.outdated) {
      color: var(--warning);
    }
    .state {
      display: flex;
      align-items: center;
      justify-content: center;
      flex: none;
      width: var(--tap-target);
      height: var(--tap-target);
      margin-inline-start: -10px;
    }
    .text {
      flex: 1;
      min-width: 0;
      overflow-wrap: anywhere;
    }
    lib-icon-button {
      --width: 32px;
      --height: 32px;
      --icon-button-background: var(--surface-sunken);
      margin: 0 4px;
      color: var(--ICON_BASE_ON_LIGHT_SHIFT_UP);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class StatesListRowComponent {
  readonly state = input.required<CacheState>();
  readonly isOutdated = input(false);
  readonly withDetailsButton = input(true);
  readonly loaderClick = output<Event>();
  readonly reloadClick = output();
  readonly goDetails = output();

  protected readonly State = CacheState;
  protected readonly isStale = computed(() => this.isOutdated() && this.state() === CacheState.CACHED);
}
