import { inject, Injectable } from '@angular/core';
import { NavController } from '@ionic/angular';

@Injectable({ providedIn: 'root' })
export class NavService {
  private readonly navController = inject(NavController);

  back(): void {
    void this.navController.pop();
  }
}
