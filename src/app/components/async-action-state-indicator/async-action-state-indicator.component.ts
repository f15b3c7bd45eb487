import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { AsyncActionState } from '@app/models/offline-actions/async-action.base';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { DoneOutline24IconComponent } from '@kit/icons/done-outline-24-icon.component';
import { ErrorCircle16IconComponent } from '@kit/icons/error-circle-16-icon.component';
import { ErrorCircleOutline16IconComponent } from '@kit/icons/error-circle-outline-16-icon.component';
import { LibBubblesLoaderComponent } from '@kit/loaders/lib-bubbles-loader.component';

/** The state of a queued action. Only an action that is being sent has a moving icon. */
@Component({
  selector: 'app-async-action-state-indicator',
  imports: [
    DoneOutline24IconComponent,
    ErrorCircle16IconComponent,
    ErrorCircleOutline16IconComponent,
    IonSpinner,
    LibBubblesLoaderComponent,
  ],
  host: {
    '[class.large]': "size() !== 'm'",
    '[class.transparent]': 'transparent()',
    '[class.failed]': 'state() === State.ERROR',
    '[attr.data-state]': 'state()',
  },
  template: `
    @switch (state()) {
      @case (State.QUEUED) {
        <lib-bubbles-loader [size]="iconSize()" [paused]="true" />
      }
      @case (State.PAUSED) {
        <lib-bubbles-loader [size]="iconSize()" [paused]="true" />
      }
      @case (State.IN_PROGRESS) {
        <ion-spinner
          aria-hidden="true"
          name="circular"
          [style.width.px]="iconSize()"
          [style.height.px]="iconSize()"
        />
      }
      @case (State.SUCCESS) {
        <done-outline-24-icon [width]="iconSize()" [height]="iconSize()" />
      }
      @case (State.ERROR) {
        @if (errorIconType() === 'filled') {
          <error-circle-16-icon [width]="iconSize()" [height]="iconSize()" />
        } @else {
          <error-circle-outline-16-icon [width]="iconSize()" [height]="iconSize()" />
        }
      }
    }
  `,
  styles: `
    :host {
      display: inline-flex;
      flex: none;
      box-sizing: border-box;
      min-width: 24px;
      min-height: 24px;
      padding: 4px;
      border-radius: 50%;
      background: var(--surface);
      color: var(--ICON_SUCCESS_ON_LIGHT_SHIFT_UP);
      box-shadow: var(--shadow);
    }
    :host(.large) {
      min-width: 36px;
      min-height: 36px;
      padding: 6px;
    }
    :host(.transparent) {
      background: none;
      box-shadow: none;
    }
    :host(.failed) {
      color: var(--ICON_CRITIC_ON_LIGHT);
    }
    ion-spinner {
      --color: currentColor;
      border-radius: 50%;
      box-shadow: inset 0 0 0 2px var(--line);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AsyncActionStateIndicatorComponent {
  readonly state = input(AsyncActionState.QUEUED);
  readonly size = input<'m' | 'l'>('m');
  readonly transparent = input(false);
  readonly errorIconType = input<'outline' | 'filled'>('outline');

  protected readonly State = AsyncActionState;
  protected readonly iconSize = computed(() => (this.size() === 'm' ? 16 : 24));
}
