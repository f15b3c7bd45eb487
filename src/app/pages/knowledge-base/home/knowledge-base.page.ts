import { ChangeDetectionStrategy, Component, inject, viewChild } from '@angular/core';
import { EmptyNoticeComponent } from '@app/components/empty-notice/empty-notice.component';
import { SideMenuDirective } from '@app/directives/side-menu.directive';
import type { KnowledgeBaseSectionTile } from '@app/models/knowledge-base';
import { KnowledgeBaseService } from '@app/services/knowledge-base/knowledge-base.service';
import type { ViewWillEnter } from '@ionic/angular';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { LibraryContent } from '../library-content';
import { LibraryFrameComponent } from '../library-frame.component';
import { SectionBlockComponent } from '../section-block.component';

/** The top sections of the knowledge base. */
@Component({
  selector: 'knowledge-base',
  imports: [EmptyNoticeComponent, LibraryFrameComponent, SectionBlockComponent, TranslatePipe],
  hostDirectives: [SideMenuDirective],
  template: `
    <app-library-frame [content]="sections">
      <div class="tiles">
        @for (section of sections.value(); track section.sequential_id) {
          <section-block data-testid="section" [section]="section" (click)="openSection(section)" />
        }
      </div>
      @if (sections.value()?.length === 0) {
        <app-empty-notice data-testid="empty">{{
          'pages.knowledge-base.no-sections' | translate
        }}</app-empty-notice>
      }
    </app-library-frame>
  `,
  styleUrl: '../tiles.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class KnowledgeBasePage implements ViewWillEnter {
  private readonly knowledgeBaseService = inject(KnowledgeBaseService);
  private readonly navController = inject(NavController);

  private readonly frame = viewChild.required(LibraryFrameComponent);
  protected readonly sections = new LibraryContent(() => this.knowledgeBaseService.getSections());

  constructor() {
    void this.sections.open();
  }

  /** Loads again when the agent comes back from a search. */
  ionViewWillEnter(): void {
    this.frame().clearSearch();
  }

  protected openSection({ sequential_id }: KnowledgeBaseSectionTile): void {
    void this.navController.navigateForward(['/knowledge_base/sections', sequential_id]);
  }
}
