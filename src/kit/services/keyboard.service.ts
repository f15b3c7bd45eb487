import { inject, Injectable } from '@angular/core';
import { PhoneKeyboard } from './phone-keyboard';
import { PlatformDefinitionService } from './platform-definition.service';

@Injectable({ providedIn: 'root' })
export class KeyboardService {
  private readonly platform = inject(PlatformDefinitionService);
  private readonly keyboard = inject(PhoneKeyboard);

  /** The bar with arrows and "Done" that iOS puts above the keyboard. */
  async setAccessBarVisibility(isVisible: boolean): Promise<void> {
    if (this.platform.isIos()) await this.keyboard?.setAccessoryBarVisible({ isVisible });
  }

  /** Android does not open the keyboard for a field that got its focus from the app; iOS can't be asked to. */
  async show(): Promise<void> {
    if (!this.platform.isIos()) await this.keyboard?.show();
  }
}
