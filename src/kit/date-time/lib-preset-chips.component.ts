import { ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';
import { LibTranslatePipe } from '../pipes/lib-translate.pipe';
import { LibChipFilterComponent } from './lib-chip-filter.component';
import type { DatePreset } from './date-presets';
import { DateTimePickerViewModel } from './date-time-picker.view-model';

/** The picker's preset dates as a row of buttons. */
@Component({
  selector: 'lib-preset-chips',
  imports: [LibChipFilterComponent, LibTranslatePipe],
  template: `
    @for (preset of presets(); track preset.key) {
      <lib-chip-filter
        [class.selected]="preset.key === activeKey()"
        [class.disabled]="isDisabled(preset)"
        [attr.aria-disabled]="isDisabled(preset)"
        (click)="onPick(preset)"
      >
        {{ preset.label | translate }}
      </lib-chip-filter>
    }
  `,
  styles: `
    :host {
      display: flex;
      gap: 8px;
      padding: 4px 0;
      overflow-x: auto;
      scrollbar-width: none;
    }
    :host::-webkit-scrollbar {
      display: none;
    }
    .disabled {
      opacity: 0.4;
      pointer-events: none;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LibPresetChipsComponent {
  readonly presets = input<DatePreset[]>([]);
  readonly activeKey = input<string | null>(null);
  readonly timezone = input.required<string>();

  readonly pick = output<DatePreset>();

  private readonly vm = inject(DateTimePickerViewModel);

  protected isDisabled(preset: DatePreset): boolean {
    return this.vm.isOutOfDayRange(preset.resolve(this.timezone()));
  }

  protected onPick(preset: DatePreset): void {
    if (!this.isDisabled(preset)) this.pick.emit(preset);
  }
}
