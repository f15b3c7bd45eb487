import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { LibStringPresenterComponent } from '@kit/presenters/lib-string-presenter.component';
import { HumanDatetimePipe } from '@kit/pipes/human-datetime.pipe';
import { TranslatePipe } from '@ngx-translate/core';
import { IssueCardViewModel } from '../issue-card.view-model';
import { SeriesLinkComponent } from './series-link.component';

/** The schedule of a repeated ticket, with links to the tickets before and after it. */
@Component({
  selector: 'app-repeated-issue-slide',
  imports: [HumanDatetimePipe, LibStringPresenterComponent, SeriesLinkComponent, TranslatePipe],
  template: `
    @if (issue(); as issue) {
      @let text = 'pages.issue-card.repeated-issue.';
      <lib-string-presenter
        [label]="text + 'repeat-period' | translate"
        [value]="
          text + 'repeat-period-value.' + issue.repeat_period_type | translate: { value: issue.repeat_period }
        "
      />
      <lib-string-presenter
        [label]="text + 'next-repeat' | translate"
        [value]="issue.repeat_at | humanDatetime"
      />
      <app-series-link [label]="text + 'repeated-from' | translate" [issue]="issue.repeated_from_issue" />
      <lib-string-presenter
        [label]="text + 'copy-checklist-from-previous' | translate"
        [value]="text + (issue.copy_checklist_from_previous ? 'yes' : 'no') | translate"
      />
      @if (issue.repeated_to_issue; as next) {
        <app-series-link [label]="text + 'repeated-to' | translate" [issue]="next" />
      }
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      gap: 16px;
      padding: 14px 0 8px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RepeatedIssueSlideComponent {
  protected readonly issue = toSignal(inject(IssueCardViewModel).issue$, { requireSync: true });
}
