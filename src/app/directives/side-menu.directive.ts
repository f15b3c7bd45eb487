import { Directive, inject } from '@angular/core';
import { MenuController } from '@ionic/angular/menu-controller';

/** Lets the side menu be drawn in as long as the page is shown: `hostDirectives: [SideMenuDirective]`. */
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
