import { inject, Injectable } from '@angular/core';
import { SignedInSession } from '@app/core/session/signed-in-session';
import { MenuController } from '@ionic/angular/menu-controller';
import { NavController } from '@ionic/angular/nav-controller';
import { afterPaint } from './after-paint';
import { AlertService } from './alert.service';

@Injectable({ providedIn: 'root' })
export class NavService {
  private readonly alertService = inject(AlertService);
  private readonly menuController = inject(MenuController);
  private readonly navController = inject(NavController);
  private readonly session = inject(SignedInSession);

  /** Tell whether leaving the page would lose what was typed. They are added by `askBeforeLoss`. */
  readonly editors = new Set<() => boolean>();

  back(): void {
    void this.leavePage();
  }

  /** Enables the menu first, since a page that is still opening has not done so yet. */
  async openMenu(): Promise<void> {
    // At a start the menu comes a moment later than the buttons that open it.
    const { ended } = this.session;
    while (!ended.aborted && !(await this.menuController.get())) await new Promise<void>(afterPaint);
    await this.menuController.enable(true);
    await this.menuController.open();
  }

  private async leavePage(): Promise<void> {
    const wouldLose = [...this.editors].some((wouldLose) => wouldLose());
    if (!wouldLose || (await this.alertService.askToLeave())) await this.navController.pop();
  }
}
