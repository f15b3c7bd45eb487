import { inject, Injectable } from '@angular/core';
import { DeviceKeyboard } from '@device/keyboard/device-keyboard';
import { PlatformDefinitionService } from './platform-definition.service';

@Injectable({ providedIn: 'root' })
export class KeyboardService {
  private readonly platform = inject(PlatformDefinitionService);
  private readonly keyboard = inject(DeviceKeyboard);

  /** The bar with arrows and "Done" above the keyboard of iOS. */
  async setAccessBarVisibility(isVisible: boolean): Promise<void> {
    if (this.platform.isIos()) await this.keyboard.setAccessoryBarVisible(isVisible);
  }

  /** Android doesn't open the keyboard when the app itself sets the focus. On iOS this isn't possible. */
  async show(): Promise<void> {
    if (!this.platform.isIos()) await this.keyboard.show();
  }
}
