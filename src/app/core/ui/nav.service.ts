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
    return this.router.config.some(({ path }) => path && address.startsWith(`/${path}/`));
  }
}
