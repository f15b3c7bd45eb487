import { ChangeDetectionStrategy, Component } from '@angular/core';
import { BaseIconComponent } from './base-icon.component';
import drawing from './drawings/filter-funnel-24.svg';

@Component({
  selector: 'filter-funnel-24-icon',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FilterFunnel24IconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
