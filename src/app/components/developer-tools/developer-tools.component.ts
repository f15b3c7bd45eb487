import { ChangeDetectionStrategy, Component, inject, output, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { BUILD_SETTINGS } from '@app/core/configuration/build-settings';
import { SqlService } from '@app/core/database/sql.service';
import { CurrentUserProvider } from '@app/core/session/current-user.provider';
import { ToastsService } from '@app/core/ui/toasts.service';
import type { DirectorySummary } from '@app/models/directory';
import { LocalDataService, type StoredTicket } from '@app/services/developer-tools/local-data.service';
import { PreloadsQueueService } from '@app/services/offline-cache/preloads-queue.service';
import { DeviceClipboard } from '@device/clipboard/device-clipboard';
import { DeviceFiles } from '@device/files/device-files';
import { MenuController } from '@ionic/angular/menu-controller';
import { LibChipFilterComponent } from '@kit/date-time/lib-chip-filter.component';
import { LibSimpleButtonComponent } from '@kit/rows/lib-simple-button.component';
import { PlatformDefinitionService } from '@kit/services/platform-definition.service';
import { CachedTicketsComponent } from './cached-tickets.component';
import { StoredDirectoriesComponent } from './stored-directories.component';
import { StoredTicketsComponent } from './stored-tickets.component';

const VIEWS = {
  table: 'Таблица',
  cache: 'Кеш заявок',
  requests: 'Очередь запросов',
  directories: 'Справочники',
} as const;

type View = keyof typeof VIEWS;

/** For developers and testers. It is in no production build, so its texts are not translated. */
@Component({
  selector: 'app-developer-tools',
  imports: [
    CachedTicketsComponent,
    LibChipFilterComponent,
    LibSimpleButtonComponent,
    StoredDirectoriesComponent,
    StoredTicketsComponent,
  ],
  templateUrl: './developer-tools.component.html',
  styleUrl: './developer-tools.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DeveloperToolsComponent {
  private readonly localDataService = inject(LocalDataService);
  private readonly deviceFiles = inject(DeviceFiles);
  private readonly sqlService = inject(SqlService);
  private readonly deviceClipboard = inject(DeviceClipboard);
  private readonly toastsService = inject(ToastsService);
  private readonly menuController = inject(MenuController);
  private readonly router = inject(Router);

  /** The page changes, so the modal around this component has to close. */
  readonly navigated = output();

  protected readonly isIos = inject(PlatformDefinitionService).isIos();
  protected readonly hasComponentLibrary = BUILD_SETTINGS.hasComponentLibrary;
  protected readonly user = toSignal(inject(CurrentUserProvider).user$);
  protected readonly views = Object.entries(VIEWS) as [View, string][];
  protected readonly currentOfflineView = signal<View>('table');

  protected readonly tickets = signal<StoredTicket[]>([]);
  protected readonly directories = signal<DirectorySummary[]>([]);
  protected readonly requests = toSignal(inject(PreloadsQueueService).requestsQueue$, { initialValue: [] });

  protected async copyIosDatabasePathToClipboard(userId: number): Promise<void> {
    const library = (await this.deviceFiles.directoryUri('library')) ?? '';
    const path = `${library.replace('file://', '')}CapacitorDatabase/${this.sqlService.databaseName(userId)}SQLite.db`;
    await this.deviceClipboard.write(path);
    await this.toastsService.showActionCompleteToast({
      message: 'Путь к файлу с базой данных сотрудника скопирован',
    });
  }

  protected throwTestException(): void {
    throw new Error('A test error of the developer tools');
  }

  protected async openComponentLibrary(): Promise<void> {
    this.navigated.emit();
    await this.menuController.close();
    await this.router.navigateByUrl('/component-library');
  }

  protected async onTabChange(view: View): Promise<void> {
    this.currentOfflineView.set(view);
    if (view === 'table') await this.loadDatabase();
    if (view === 'directories') await this.loadDirectories();
  }

  protected async clearDatabase(): Promise<void> {
    await this.localDataService.clearTickets();
    await this.loadDatabase();
  }

  protected async loadDirectories(): Promise<void> {
    this.directories.set(await this.localDataService.directories());
  }

  private async loadDatabase(): Promise<void> {
    this.tickets.set(await this.localDataService.tickets());
  }
}
