import { ChangeDetectionStrategy, Component, output } from '@angular/core';
import { NearViewDirective } from '@app/core/ui/near-view.directive';

/** Stands behind the rows that are there, and tells when the agent comes near their end. */
@Component({
  selector: 'app-near-end',
  imports: [NearViewDirective],
  template: `<div (nearView)="reached.emit()"></div>`,
  styles: `
    :host {
      display: block;
      position: relative;
    }
    /* Reaches up over the last rows, so that the next ones are mostly there before the agent is. */
    div {
      position: absolute;
      bottom: 0;
      width: 1px;
      height: 400px;
      pointer-events: none;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NearEndComponent {
  readonly reached = output();
}
