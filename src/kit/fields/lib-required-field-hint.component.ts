import { ChangeDetectionStrategy, Component } from '@angular/core';
import { Asterisk8IconComponent } from '../icons/asterisk-8-icon.component';
import { LibTranslatePipe } from '../pipes/lib-translate.pipe';

/** Explains the asterisk of required fields, below a form. */
@Component({
  selector: 'lib-required-field-hint',
  imports: [Asterisk8IconComponent, LibTranslatePipe],
  template: `<asterisk-8-icon aria-hidden="true" [width]="8" [height]="8" /> —
    {{ 'components.required-hint' | translate }}`,
  styles: `
    :host {
      display: block;
      text-align: end;
      overflow-wrap: anywhere;
      color: var(--TEXT_FAINT_ON_LIGHT);
    }
    asterisk-8-icon {
      color: var(--ICON_CRITIC_ON_LIGHT);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LibRequiredFieldHintComponent {}
