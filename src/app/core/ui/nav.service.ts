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

  /** Also on a page that is still coming, when the menu can't be drawn in yet. */
  async openMenu(): Promise<void> {
    await this.menuController.enable(true);
    await this.menuController.open();
  }
}
