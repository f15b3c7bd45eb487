import { inject, Injectable } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';

@Injectable({ providedIn: 'root' })
export class NavService {
  private readonly navController = inject(NavController);

  back(): void {
    void this.navController.pop();
  }
}
