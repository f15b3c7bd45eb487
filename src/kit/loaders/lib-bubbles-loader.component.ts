import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { LibTranslatePipe } from '../pipes/lib-translate.pipe';

/** Something loads here. Takes the whole width, and the spinner's height. */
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
  /** For what waits and does nothing yet. */
  readonly paused = input(false);
}
