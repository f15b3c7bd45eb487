import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';

@Injectable({ providedIn: 'root' })
export class NavService {
  private readonly navController = inject(NavController);
  private readonly router = inject(Router);

  back(): void {
    void this.navController.pop();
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
