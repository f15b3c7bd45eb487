import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { CacheState } from '@app/services/offline-cache/issue-cache-entry';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { CloudCheck24IconComponent } from '@kit/icons/cloud-check-24-icon.component';
import { CloudCheckError24IconComponent } from '@kit/icons/cloud-check-error-24-icon.component';
import { CloudWarning24IconComponent } from '@kit/icons/cloud-warning-24-icon.component';
import { LibLinesSpinnerComponent } from '@kit/loaders/lib-lines-spinner.component';

/** How far a ticket, or a part of it, is ready for offline work. */
@Component({
  selector: 'app-cache-state-icon',
  imports: [
    CloudCheck24IconComponent,
    CloudCheckError24IconComponent,
    CloudWarning24IconComponent,
    IonSpinner,
    LibLinesSpinnerComponent,
  ],
  host: {
    '[attr.data-state]': 'isOutdated() && state() === State.CACHED ? "outdated" : state()',
    '[style.width.px]': 'size()',
    '[style.height.px]': 'size()',
  },
  template: `
    @switch (state()) {
      @case (State.QUEUED) {
        <lib-lines-spinner [size]="size()" />
      }
      @case (State.LOADING) {
        <ion-spinner
          aria-hidden="true"
          name="circular"
          [style.width.px]="size()"
          [style.height.px]="size()"
        />
      }
      @case (State.CACHED) {
        @if (isOutdated()) {
          <cloud-warning-24-icon [width]="size()" [height]="size()" />
        } @else {
          <cloud-check-24-icon [width]="size()" [height]="size()" />
        }
      }
      @case (State.ERROR) {
        <cloud-check-error-24-icon [width]="size()" [height]="size()" />
      }
    }
  `,
  styles: `
    :host {
      display: inline-flex;
      /* A long list can have hundreds of spinners, so only those on the screen are animated. */
      content-visibility: auto;
      flex: none;
      color: var(--ICON_ACCENT_ON_LIGHT);
    }
    :host([data-state='cached']) {
      color: var(--ICON_FAINT_ON_LIGHT);
    }
    :host([data-state='outdated']) {
      color: var(--warning);
    }
    :host([data-state='error']) {
      color: var(--ICON_CRITIC_ON_LIGHT);
    }
    ion-spinner {
      --color: currentColor;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CacheStateIconComponent {
  readonly state = input.required<CacheState>();
  readonly isOutdated = input(false);
  readonly size = input(20);

  protected readonly State = CacheState;
}
