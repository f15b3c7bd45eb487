import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { LibTranslatePipe } from '../pipes/lib-translate.pipe';

/** A spinner in the middle of a line of its own. */
@Component({
  selector: 'lib-bubbles-loader',
  imports: [IonSpinner, LibTranslatePipe],
  host: { '[style.height.px]': 'size()' },
  template: `
    <ion-spinner
      name="bubbles"
      [attr.aria-label]="'infinite-scroll.title' | translate"
      class="spinner"
      [attr.aria-hidden]="paused() || null"
      [paused]="paused()"
      [style.width.px]="size()"
      [style.height.px]="size()"
      [style.--color]="fill()"
    />
  `,
  styles: `
    :host {
      display: block;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LibBubblesLoaderComponent {
  readonly fill = input('currentColor');
  readonly size = input(24);
  /** Shows the spinner standing still. */
  readonly paused = input(false);
}
