import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { MenuController } from '@ionic/angular/menu-controller';
import { NavController } from '@ionic/angular/nav-controller';

@Injectable({ providedIn: 'root' })
export class NavService {
  private readonly menuController = inject(MenuController);
  private readonly navController = inject(NavController);
  private readonly router = inject(Router);

  back(): void {
    void this.navController.pop();
  }

  /** Also on a page that is still coming, when the menu can't be drawn in yet. */
  async openMenu(): Promise<void> {
    await this.menuController.enable(true);
    await this.menuController.open();
  }

  /** Whether this build has the section that an address like "/contacts/5" lies in. */
  hasPage(address: string): boolean {
    const parts = address.split('/').filter(Boolean);
    return this.router.config.some(({ path, pathMatch }) => {
      if (!path) return false;
      const own = path.split('/');
      const isLongEnough = pathMatch === 'full' ? own.length === parts.length : own.length <= parts.length;
      return isLongEnough && own.every((part, i) => part.startsWith(':') || part === parts[i]);
    });
  }
}
