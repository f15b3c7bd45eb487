import { ChangeDetectionStrategy, Component, inject, input, signal } from '@angular/core';
import type { KnowledgeBaseArticleItem, KnowledgeBaseSearchNode } from '@app/models/knowledge-base';
import { NavController } from '@ionic/angular/nav-controller';
import { ChevronDownIconComponent } from '@kit/icons/chevron-down-icon.component';
import { FileContentTypeIconComponent } from '@kit/icons/file-content-type-icon.component';
import { Folder24IconComponent } from '@kit/icons/folder-24-icon.component';
import { TranslatePipe } from '@ngx-translate/core';

/** A section that holds results of the search, with all of them. */
@Component({
  selector: 'search-item',
  imports: [ChevronDownIconComponent, FileContentTypeIconComponent, Folder24IconComponent, TranslatePipe],
  template: `
    <div class="line">
      <button
        type="button"
        class="toggle"
        data-testid="toggle"
        [attr.aria-expanded]="!collapsed()"
        [attr.aria-label]="
          ((collapsed() ? 'defaults.expand' : 'defaults.collapse') | translate) + ': ' + section().name
        "
        (click)="toggleCollapsed()"
      >
        <chevron-down-icon width="16" height="16" [class.collapsed]="collapsed()" />
        <folder-24-icon width="20" height="20" />
      </button>
      <button type="button" class="name" data-testid="section" (click)="openSection(section())">
        {{ section().name }}
      </button>
    </div>
    <!-- Hidden instead of removed, so that the sections inside stay folded or open. -->
    <div class="inside" [hidden]="collapsed()">
      @for (child of section().child_sections; track child.sequential_id) {
        <search-item [section]="child" />
      }
      @for (article of section().articles; track article.sequential_id) {
        <button type="button" class="line article" data-testid="article" (click)="openArticle(article)">
          <file-content-type-icon width="20" height="20" />
          <span class="name">{{ article.name }}</span>
        </button>
      }
    </div>
  `,
  styleUrl: './search-item.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SearchItemComponent {
  private readonly navController = inject(NavController);

  readonly section = input.required<KnowledgeBaseSearchNode>();

  protected readonly collapsed = signal(false);

  protected toggleCollapsed(): void {
    this.collapsed.update((isCollapsed) => !isCollapsed);
  }

  protected openSection({ sequential_id }: KnowledgeBaseSearchNode): void {
    void this.navController.navigateForward(['/knowledge_base/sections', sequential_id]);
  }

  protected openArticle({ sequential_id }: KnowledgeBaseArticleItem): void {
    void this.navController.navigateForward(['/knowledge_base/articles', sequential_id]);
  }
}
