import { ChangeDetectionStrategy, Component, inject, input, output, signal } from '@angular/core';
import type { DirectorySummary } from '@app/models/directory';
import type { TreeCollectionItem, TreePathElement } from '@app/models/tree-page';
import { LocalDataService } from '@app/services/developer-tools/local-data.service';
import { LibBadgeComponent } from '@kit/people/lib-badge.component';
import { AgeTextPipe } from './age-text.pipe';

@Component({
  selector: 'app-stored-directories',
  imports: [AgeTextPipe, LibBadgeComponent],
  template: `
    @if (directories().length) {
      <div class="scrolled">
        <table>
          <thead>
            <tr>
              <th>Код</th>
              <th>Название</th>
              <th>Группы</th>
              <th>Элементы</th>
              <th>Обновлено</th>
              <th></th>
            </tr>
          </thead>
          @for (directory of directories(); track directory.code) {
            <tbody data-testid="stored-directory">
              <tr (click)="toggleDirectory(directory.code)">
                <td>
                  <lib-badge>{{ directory.code }}</lib-badge>
                </td>
                <td>{{ directory.name || '—' }}</td>
                <td>{{ directory.groupsCount }}</td>
                <td>{{ directory.itemsCount }}</td>
                <td>{{ directory.updatedAt | ageText }}</td>
                <td>
                  <button type="button" (click)="removeDirectory($event, directory.code)">Удалить</button>
                </td>
              </tr>
              @if (directory.code === expandedDirectoryCode()) {
                <tr>
                  <td colspan="6">
                    <table>
                      <tr>
                        <th>Тип</th>
                        <th>Код</th>
                        <th>Название</th>
                        <th>Путь</th>
                      </tr>
                      @for (item of expandedDirectoryItems(); track item.value + item.type) {
                        <tr>
                          <td>{{ item.type }}</td>
                          <td>
                            <code>{{ item.code }}</code>
                          </td>
                          <td>{{ item.title }}</td>
                          <td>{{ pathOf(item.fullpath) }}</td>
                        </tr>
                      }
                    </table>
                  </td>
                </tr>
              }
            </tbody>
          }
        </table>
      </div>
    } @else {
      <p>Локальных справочников пока нет.</p>
      <p>Открой виджет справочного атрибута на карточке — снимок сохранится сюда.</p>
    }
  `,
  styleUrl: './developer-tools.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class StoredDirectoriesComponent {
  private readonly localDataService = inject(LocalDataService);

  readonly directories = input.required<DirectorySummary[]>();
  readonly removed = output();

  protected readonly expandedDirectoryCode = signal<string | null>(null);
  protected readonly expandedDirectoryItems = signal<TreeCollectionItem[]>([]);

  protected async toggleDirectory(code: string): Promise<void> {
    if (this.expandedDirectoryCode() === code) return this.expandedDirectoryCode.set(null);
    this.expandedDirectoryItems.set(await this.localDataService.directoryItems(code));
    this.expandedDirectoryCode.set(code);
  }

  protected async removeDirectory(event: Event, code: string): Promise<void> {
    event.stopPropagation();
    await this.localDataService.removeDirectory(code);
    this.removed.emit();
  }

  protected pathOf(path: TreePathElement[] = []): string {
    return path.map(({ name, title }) => name || title).join(' / ');
  }
}
