import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { RichTextComponent } from '@app/components/rich-text/rich-text.component';
import type { KnowledgeBaseArticleItem, KnowledgeBaseSectionTile } from '@app/models/knowledge-base';
import { KnowledgeBaseService } from '@app/services/knowledge-base/knowledge-base.service';
import { NavController } from '@ionic/angular/nav-controller';
import { ChevronDownIconComponent } from '@kit/icons/chevron-down-icon.component';
import { TranslatePipe } from '@ngx-translate/core';
import { LibraryContent } from '../library-content';
import { LibraryFrameComponent } from '../library-frame.component';
import { injectLibraryNumber } from '../library-number';
import { SectionBlockComponent } from '../section-block.component';
import { ArticleBlockComponent } from './article-block.component';

/** A section of the knowledge base with its description, sections and articles. */
@Component({
  selector: 'section',
  imports: [
    ArticleBlockComponent,
    ChevronDownIconComponent,
    LibraryFrameComponent,
    RichTextComponent,
    SectionBlockComponent,
    TranslatePipe,
  ],
  templateUrl: './section.page.html',
  styleUrls: ['../tiles.css', './section.page.css'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SectionPage {
  private readonly knowledgeBaseService = inject(KnowledgeBaseService);
  private readonly navController = inject(NavController);

  private readonly sectionId = injectLibraryNumber();
  protected readonly section = new LibraryContent(() => this.knowledgeBaseService.getSection(this.sectionId));
  protected readonly files = computed(() => ({
    resource: 'section' as const,
    resourceId: this.sectionId,
    count: this.section.value()?.attachments_count ?? 0,
  }));
  protected readonly sectionsCollapsed = signal(false);
  protected readonly articlesCollapsed = signal(false);
  protected readonly UNFOLDED = Infinity;

  constructor() {
    void this.section.open();
  }

  protected toggleSections(): void {
    this.sectionsCollapsed.update((isCollapsed) => !isCollapsed);
  }

  protected toggleArticles(): void {
    this.articlesCollapsed.update((isCollapsed) => !isCollapsed);
  }

  protected openSection({ sequential_id }: KnowledgeBaseSectionTile): void {
    void this.navController.navigateForward(['/knowledge_base/sections', sequential_id]);
  }

  protected openArticle({ sequential_id }: KnowledgeBaseArticleItem): void {
    void this.navController.navigateForward(['/knowledge_base/articles', sequential_id]);
  }
}
