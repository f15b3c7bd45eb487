import { ChangeDetectionStrategy, Component, input, signal } from '@angular/core';
import { afterPaint } from '@app/core/ui/after-paint';
import type { RefresherCustomEvent } from '@ionic/angular';
import { IonRefresher } from '@ionic/angular/ion-refresher';
import { IonRefresherContent } from '@ionic/angular/ion-refresher-content';
import { TranslatePipe } from '@ngx-translate/core';

/** Loads a page anew when the agent pulls its content down. */
@Component({
  selector: 'app-refresher',
  imports: [IonRefresher, IonRefresherContent, TranslatePipe],
  host: { slot: 'fixed' },
  template: `
    @if (isReady()) {
      <ion-refresher slot="fixed" (ionRefresh)="doRefresh($event)">
        <ion-refresher-content
          refreshingSpinner="bubbles"
          [pullingIcon]="pullingIcon()"
          [pullingText]="'refresher.pulling-text' | translate"
          [refreshingText]="'refresher.refreshing-text' | translate"
        />
      </ion-refresher>
    }
  `,
  styles: `
    :host {
      display: contents;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RefresherComponent {
  readonly reload = input.required<() => Promise<unknown>>();
  readonly pullingIcon = input<string>();

  /** Nobody pulls a page that has not been drawn yet. */
  protected readonly isReady = signal(false);

  constructor() {
    afterPaint(() => this.isReady.set(true));
  }

  protected async doRefresh({ target }: RefresherCustomEvent): Promise<void> {
    try {
      await this.reload()();
    } finally {
      await target.complete();
    }
  }
}
