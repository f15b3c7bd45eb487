import { Directive, inject } from '@angular/core';
import { MenuController } from '@ionic/angular/menu-controller';

/** Allows the side menu on a page: `hostDirectives: [SideMenuDirective]`. */
@Directive({
  selector: '[appSideMenu]',
  host: { '(ionViewDidEnter)': 'enable(true)', '(ionViewWillLeave)': 'enable(false)' },
})
export class SideMenuDirective {
  private readonly menuController = inject(MenuController);

  protected enable(isEnabled: boolean): void {
    void this.menuController.enable(isEnabled);
  }
}
