import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { NavigationEnd, Router } from '@angular/router';
import { Environment } from '@app/core/configuration/environment';
import { NetworkService } from '@app/core/network/network.service';
import { CurrentUserProvider } from '@app/core/session/current-user.provider';
import { afterPaint } from '@app/core/ui/after-paint';
import { ModalPages } from '@app/core/ui/modal-pages';
import { AboutModalComponent } from '@app/modals/about/about-modal.component';
import { SettingsModalComponent } from '@app/modals/settings/settings-modal.component';
import { AbsoluteUrlPipe } from '@app/pipes/absolute-url.pipe';
import { CachedImagePreviewPipe } from '@app/pipes/cached-image-preview.pipe';
import { AsyncActionsQueue } from '@app/services/offline-actions/async-actions.queue';
import { PageLinks } from '@app/services/permissions/page-links.service';
import { SignOutUseCase } from '@app/services/sign-in/sign-out.use-case';
import { UpdateHandler } from '@app/services/updates/update-handler';
import { IonContent } from '@ionic/angular/ion-content';
import { IonMenu } from '@ionic/angular/ion-menu';
import { MenuController } from '@ionic/angular/menu-controller';
import { LibAlertOptionButtonComponent } from '@kit/alerts/lib-alert-option-button.component';
import { LibAlertComponent } from '@kit/alerts/lib-alert.component';
import { LongPressDirective } from '@kit/directives/long-press.directive';
import { DoorArrowRight24IconComponent } from '@kit/icons/door-arrow-right-24-icon.component';
import { InfoCircleIconComponent } from '@kit/icons/info-circle-icon.component';
import { MappinViewfinder24IconComponent } from '@kit/icons/mappin-viewfinder-24-icon.component';
import { Refresh24IconComponent } from '@kit/icons/refresh-24-icon.component';
import { LibAvatarComponent } from '@kit/people/lib-avatar.component';
import { InitialsPipe } from '@kit/pipes/initials.pipe';
import { LibIconHostComponent } from '@kit/presenters/lib-icon-host.component';
import { LibSidebarActionGroupComponent } from '@kit/rows/lib-sidebar-action-group.component';
import { LibSidebarActionComponent } from '@kit/rows/lib-sidebar-action.component';
import { LibSidebarNestedActionComponent } from '@kit/rows/lib-sidebar-nested-action.component';
import { TranslatePipe } from '@ngx-translate/core';
import { filter, map } from 'rxjs';
import { menuSections } from './menu-sections';

/** In this order, since the address of a service aim's tickets holds both. */
const ROUTE_KEYWORDS = ['maintenance_entities', 'issues'];

/** Links to all sections that the agent may see. */
@Component({
  selector: 'app-sidebar-menu',
  imports: [
    AboutModalComponent,
    AbsoluteUrlPipe,
    AsyncPipe,
    CachedImagePreviewPipe,
    DoorArrowRight24IconComponent,
    InfoCircleIconComponent,
    InitialsPipe,
    IonContent,
    IonMenu,
    LibAlertComponent,
    LibAlertOptionButtonComponent,
    LibAvatarComponent,
    LibIconHostComponent,
    LibSidebarActionComponent,
    LibSidebarActionGroupComponent,
    LibSidebarNestedActionComponent,
    LongPressDirective,
    MappinViewfinder24IconComponent,
    Refresh24IconComponent,
    SettingsModalComponent,
    TranslatePipe,
  ],
  templateUrl: './sidebar-menu.component.html',
  styleUrl: './sidebar-menu.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SidebarMenuComponent {
  private readonly router = inject(Router);
  private readonly menuController = inject(MenuController);
  private readonly modalPages = inject(ModalPages);
  private readonly networkService = inject(NetworkService);
  private readonly pageLinks = inject(PageLinks);
  private readonly asyncActionsQueue = inject(AsyncActionsQueue);
  private readonly signOutUseCase = inject(SignOutUseCase);
  private readonly environment = inject(Environment);

  protected readonly isBlocked = inject(UpdateHandler).isBlocked;
  /** The first page comes first: nobody sees the menu yet. */
  protected readonly hasContent = signal(false);
  protected readonly user = toSignal(inject(CurrentUserProvider).user$);
  protected readonly isAsyncActionsWarningOpen = signal(false);
  protected readonly isAboutModalOpen = signal(false);

  private chosenPath = '';

  protected readonly sections = computed(() => menuSections((path) => !!this.pageLinks.to(path)));

  /** The marked section. Pages that belong to none count as tickets. */
  protected readonly activePage = toSignal(
    this.router.events.pipe(
      filter((event) => event instanceof NavigationEnd),
      map(({ urlAfterRedirects }) => activePageOf(urlAfterRedirects)),
    ),
    { initialValue: activePageOf(this.router.url) },
  );

  constructor() {
    afterPaint(() => this.hasContent.set(true));
  }

  protected async navigateTo(path: string): Promise<void> {
    this.chosenPath = path;
    await this.menuController.close();
    // The agent may have chosen another section while the menu was closing.
    if (path === this.chosenPath) void this.router.navigate([path, { fromMenu: true }]);
  }

  protected async goToAsyncActions(): Promise<void> {
    this.isAsyncActionsWarningOpen.set(false);
    await this.navigateTo('/async-actions/');
  }

  protected async openEmployeesMap(): Promise<void> {
    if (!this.networkService.hasConnection(true)) return;
    const { EmployeeMapComponent } = await import('@app/modals/employee-map/employee-map.component');
    await this.modalPages.show(EmployeeMapComponent, {});
  }

  protected async openOldAboutModal(): Promise<void> {
    if (this.environment.isProduction()) return;
    const { AboutPage } = await import('@app/modals/about/about.page');
    await this.modalPages.show(AboutPage, {});
  }

  protected async handleLogoutClick(): Promise<void> {
    const hasUnsent = await this.asyncActionsQueue.isAnyProcessingActionsPresent();
    if (hasUnsent) this.isAsyncActionsWarningOpen.set(true);
    else await this.logout();
  }

  protected async clearActionsAndLogout(): Promise<void> {
    this.isAsyncActionsWarningOpen.set(false);
    await this.logout();
  }

  private async logout(): Promise<void> {
    if (!this.networkService.hasConnection(true)) return;
    await this.menuController.close();
    await this.signOutUseCase.execute();
  }
}

function activePageOf(url: string): string {
  return ROUTE_KEYWORDS.find((keyword) => url.includes(keyword)) ?? 'issues';
}
