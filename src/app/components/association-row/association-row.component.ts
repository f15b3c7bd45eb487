import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { CustomCheckboxComponent } from '@kit/fields/custom-checkbox.component';
import { CustomRadioButtonComponent } from '@kit/fields/custom-radio-button.component';

export interface RowEntry {
  name?: string;
  subtitle?: string | null;
  /** Only for contracts: "with-active-periods", "with-future-periods" or "without-active-periods". */
  state?: string;
}

/** A row that can be chosen. Content with the attribute `start` stands before its name. */
@Component({
  selector: 'app-association-row',
  imports: [CustomCheckboxComponent, CustomRadioButtonComponent, NgTemplateOutlet],
  templateUrl: './association-row.component.html',
  styleUrl: './association-row.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AssociationRowComponent {
  readonly entry = input.required<RowEntry>();
  readonly nameProp = input('name');
  readonly checked = input(false);
  readonly multiple = input(false);
  /** Only the checkbox reacts, so that a scrolling finger changes nothing. */
  readonly onlyMarkTakesTaps = input(false);

  readonly choose = output();

  protected readonly name = computed(
    () => ((this.entry() as Record<string, unknown>)[this.nameProp()] ?? '') as string,
  );
}
