import { inject, Injectable } from '@angular/core';
import { MenuController } from '@ionic/angular/menu-controller';
import { NavController } from '@ionic/angular/nav-controller';

@Injectable({ providedIn: 'root' })
export class NavService {
  private readonly menuController = inject(MenuController);
  private readonly navController = inject(NavController);

  back(): void {
    void this.navController.pop();
  }

  /** Enables the menu first, since a page that is still opening has not done so yet. */
  async openMenu(): Promise<void> {
    await this.menuController.enable(true);
    await this.menuController.open();
  }
}
