import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { KnowledgeBaseSectionTile } from '@app/models/knowledge-base';
import { Folder24IconComponent } from '@kit/icons/folder-24-icon.component';
import { LockIconComponent } from '@kit/icons/lock-icon.component';
import { TapTargetDirective } from '@kit/rows/tap-target.directive';
import { TranslatePipe } from '@ngx-translate/core';

/** A section as a tile. The page handles the tap. */
@Component({
  selector: 'section-block',
  imports: [Folder24IconComponent, LockIconComponent, TranslatePipe],
  hostDirectives: [TapTargetDirective],
  host: { class: 'surface-card' },
  template: `
    <div class="facts">
      <folder-24-icon width="20" height="20" />
      <div class="counts">
        <div>
          {{
            'pages.knowledge-base.section.sections' | translate: { sectionsCount: section().sections_count }
          }}
        </div>
        <div>
          {{
            'pages.knowledge-base.section.articles' | translate: { articlesCount: section().articles_count }
          }}
        </div>
      </div>
      @if (!section().contact_can_show) {
        <lock-icon
          role="img"
          width="14"
          height="14"
          [attr.aria-label]="'pages.attachments.private' | translate"
        />
      }
    </div>
    <div class="name">{{ section().name }}</div>
  `,
  styleUrl: './blocks.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SectionBlockComponent {
  readonly section = input.required<KnowledgeBaseSectionTile>();
}
