import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { ArrowLeftIconComponent } from '../icons/arrow-left-icon.component';
import { Cancel16IconComponent } from '../icons/cancel-16-icon.component';
import { LibTranslatePipe } from '../pipes/lib-translate.pipe';
import { LibHeaderButtonComponent } from './lib-header-button.component';

@Component({
  selector: 'lib-back-button',
  imports: [ArrowLeftIconComponent, Cancel16IconComponent, LibHeaderButtonComponent, LibTranslatePipe],
  template: `
    <lib-header-button [attr.aria-label]="'button.back' | translate">
      @switch (backIconType()) {
        @case ('arrow-left') {
          <arrow-left-icon width="24" height="24" />
        }
        @case ('cancel') {
          <cancel-16-icon width="24" height="24" />
        }
      }
    </lib-header-button>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LibBackButtonComponent {
  readonly backIconType = input<string>('arrow-left');
}
