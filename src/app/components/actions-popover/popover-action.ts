import type { Type } from '@angular/core';
import type { BaseIconComponent } from '@kit/icons/base-icon.component';

/** An entry of a menu that opens where the agent tapped. */
export interface PopoverAction {
  /** Unique in its menu. */
  title: string;
  icon?: Type<BaseIconComponent>;
  /** For what destroys something. */
  type?: 'critic';
  handler: () => unknown;
}
