import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TapTargetDirective } from '../rows/tap-target.directive';

@Component({
  selector: 'lib-side-button',
  hostDirectives: [TapTargetDirective],
  template: `<ng-content />`,
  styleUrl: './bar-button.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LibSideButtonComponent {}
