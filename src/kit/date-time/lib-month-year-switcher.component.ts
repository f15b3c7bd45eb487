import { booleanAttribute, ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import type { Moment } from '../dates/moment';
import { ChevronDownIconComponent } from '../icons/chevron-down-icon.component';
import { LibTranslatePipe } from '../pipes/lib-translate.pipe';
import { LibIconButtonComponent } from '../rows/lib-icon-button.component';

/** The month on the screen, with arrows to its neighbours. A tap opens the month wheel. */
@Component({
  selector: 'lib-month-year-switcher',
  imports: [ChevronDownIconComponent, LibIconButtonComponent, LibTranslatePipe],
  template: `
    <button type="button" class="label" [attr.aria-expanded]="expanded()" (click)="openPicker.emit()">
      <span>{{ label() }}</span>
      <chevron-down-icon width="16" height="16" [class.turned]="expanded()" />
    </button>
    <lib-icon-button
      class="flat prev"
      [class.disabled]="!canPrev()"
      [attr.aria-disabled]="!canPrev()"
      [attr.aria-label]="'modals.datetime-picker.previous-month' | translate"
      (click)="canPrev() && prev.emit()"
    >
      <chevron-down-icon width="24" height="24" />
    </lib-icon-button>
    <lib-icon-button
      class="flat next"
      [class.disabled]="!canNext()"
      [attr.aria-disabled]="!canNext()"
      [attr.aria-label]="'modals.datetime-picker.next-month' | translate"
      (click)="canNext() && next.emit()"
    >
      <chevron-down-icon width="24" height="24" />
    </lib-icon-button>
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      color: var(--ICON_ACCENT_ON_LIGHT);
    }
    .label {
      display: flex;
      align-items: center;
      gap: 6px;
      min-width: 0;
      min-height: var(--tap-target);
      margin-right: auto;
      padding: 0 10px;
      border-radius: var(--radius-field);
      font-size: var(--text-title-size);
      font-weight: 600;
      text-align: start;
      color: var(--TEXT_BASE_ON_LIGHT);
    }
    .label:active {
      background: var(--pressed);
    }
    span {
      min-width: 0;
      overflow-wrap: anywhere;
    }
    span::first-letter {
      text-transform: uppercase;
    }
    .label chevron-down-icon {
      transition: rotate 0.2s;
    }
    .turned {
      rotate: 180deg;
    }
    .prev chevron-down-icon {
      rotate: 90deg;
    }
    .next chevron-down-icon {
      rotate: -90deg;
    }
    .disabled {
      opacity: 0.3;
      pointer-events: none;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LibMonthYearSwitcherComponent {
  readonly month = input.required<Moment>();
  readonly expanded = input(false, { transform: booleanAttribute });
  readonly canPrev = input(true, { transform: booleanAttribute });
  readonly canNext = input(true, { transform: booleanAttribute });

  readonly prev = output();
  readonly next = output();
  readonly openPicker = output();

  protected readonly label = computed(() => this.month().format('MMMM YYYY'));
}
