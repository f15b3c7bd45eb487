import { ChangeDetectionStrategy, Component } from '@angular/core';
import { BaseIconComponent } from './base-icon.component';
import { CLIENT_ICON_PALETTE } from './client-icon-palette';
import drawing from './drawings/maintenance-entities.svg';

@Component({
  selector: 'maintenance-entities-icon',
  template: '',
  styles: CLIENT_ICON_PALETTE,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MaintenanceEntitiesIconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
