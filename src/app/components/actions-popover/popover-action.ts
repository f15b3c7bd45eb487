import type { Type } from '@angular/core';
import type { BaseIconComponent } from '@kit/icons/base-icon.component';

/** An entry of a menu that opens where the agent tapped. */
export interface PopoverAction {
  /** No two entries of a menu have the same title. */
  title: string;
  icon?: Type<BaseIconComponent>;
  /** Marks an entry that deletes something. */
  type?: 'critic';
  handler: () => unknown;
}
