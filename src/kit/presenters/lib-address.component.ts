import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { OpenMapUrlDirective } from '../directives/open-map-url.directive';

/** An address that opens a map. The map directive reads the element's text, so there must be no other text in it. */
@Component({
  selector: 'lib-address',
  hostDirectives: [{ directive: OpenMapUrlDirective, inputs: ['coordinates'] }],
  template: `{{ value() }}`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LibAddressComponent {
  readonly value = input<string | null>();
}
