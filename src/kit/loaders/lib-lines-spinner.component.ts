import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { IonSpinner } from '@ionic/angular/ion-spinner';

/** Something is being sent, beside the text that says what. */
@Component({
  selector: 'lib-lines-spinner',
  imports: [IonSpinner],
  host: { '[style.width.px]': 'size()', '[style.height.px]': 'size()' },
  template: `
    <ion-spinner
      name="lines"
      class="spinner"
      [style.width.px]="size()"
      [style.height.px]="size()"
      [style.--color]="fill()"
    />
  `,
  styles: `
    :host {
      display: inline-flex;
      align-items: center;
      justify-content: center;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LibLinesSpinnerComponent {
  readonly fill = input('currentColor');
  readonly size = input(24);
}
