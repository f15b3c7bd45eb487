import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { CustomCheckboxComponent } from '@app/components/custom-checkbox/custom-checkbox.component';
import { CustomRadioButtonComponent } from '@app/components/custom-radio-button/custom-radio-button.component';
import type { AssociationEntry } from './association';

/** An entry that can be chosen. What is marked `start` stands before its name. */
@Component({
  selector: 'app-association-row',
  imports: [CustomCheckboxComponent, CustomRadioButtonComponent, NgTemplateOutlet],
  templateUrl: './association-row.component.html',
  styleUrl: './association-row.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AssociationRowComponent {
  readonly entry = input.required<AssociationEntry>();
  readonly nameProp = input('name');
  readonly checked = input(false);
  readonly multiple = input(false);
  /** Leaves the rest of the row alone, so that scrolling fingers change nothing. */
  readonly onlyMarkTakesTaps = input(false);

  readonly choose = output();

  protected readonly name = computed(
    () => ((this.entry() as Record<string, unknown>)[this.nameProp()] ?? '') as string,
  );
}
