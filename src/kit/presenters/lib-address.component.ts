import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { OpenMapUrlDirective } from '../directives/open-map-url.directive';

/** The map directive reads the address from the host's text: it holds nothing else, not even a blank. */
@Component({
  selector: 'lib-address',
  hostDirectives: [{ directive: OpenMapUrlDirective, inputs: ['coordinates'] }],
  template: `{{ value() }}`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LibAddressComponent {
  readonly value = input<string | null>();
}
