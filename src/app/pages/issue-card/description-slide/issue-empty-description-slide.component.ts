import { ChangeDetectionStrategy, Component } from '@angular/core';
import { List24IconComponent } from '@kit/icons/list-24-icon.component';
import { TranslatePipe } from '@ngx-translate/core';

@Component({
  selector: 'app-issue-empty-description-slide',
  imports: [List24IconComponent, TranslatePipe],
  template: `
    <list-24-icon width="62" height="62" />
    {{ 'pages.issue-item.empty-issue-description' | translate }}
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      align-items: center;
      gap: 8px;
      padding: 24px 0;
      color: var(--TEXT_FAINT_ON_LIGHT);
      text-align: center;
    }
    list-24-icon {
      color: var(--ICON_FAINT_ON_LIGHT_SHIFT_UP);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IssueEmptyDescriptionSlideComponent {}
