import { NgComponentOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, input, type Type } from '@angular/core';
import type { BaseIconComponent } from '../icons/base-icon.component';

@Component({
  selector: 'lib-icon-host',
  imports: [NgComponentOutlet],
  template: `<ng-container *ngComponentOutlet="icon() ?? null; inputs: iconInputs()" />`,
  host: { class: 'kit-icon' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LibIconHostComponent {
  readonly size = input(24);
  readonly icon = input<Type<BaseIconComponent> | null>();

  protected readonly iconInputs = computed(() => ({ width: this.size(), height: this.size() }));
}
