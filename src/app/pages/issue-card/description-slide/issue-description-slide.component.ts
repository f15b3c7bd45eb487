import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { RichTextComponent } from '@app/components/rich-text/rich-text.component';
import { IssueCardViewModel } from '../issue-card.view-model';

@Component({
  selector: 'app-issue-description-slide',
  imports: [RichTextComponent],
  template: `<app-rich-text [html]="issue()?.description" />`,
  styles: `
    :host {
      display: block;
      padding-bottom: 10px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IssueDescriptionSlideComponent {
  protected readonly issue = toSignal(inject(IssueCardViewModel).issue$, { requireSync: true });
}
