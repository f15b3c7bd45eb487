import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { IssueCardViewModel } from '../issue-card.view-model';
import { CardLinkComponent } from './card-link.component';

@Component({
  selector: 'app-issue-card-documents-widget',
  imports: [CardLinkComponent, TranslatePipe],
  template: `
    <app-card-link
      [label]="'pages.issue-card.issue-documents' | translate"
      [count]="issue()?.documents_count || null"
      (click)="goIssueDocuments()"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IssueCardDocumentsWidgetComponent {
  private readonly navController = inject(NavController);
  private readonly vm = inject(IssueCardViewModel);

  protected readonly issue = toSignal(this.vm.issue$, { requireSync: true });

  protected goIssueDocuments(): void {
    void this.navController.navigateForward(['/issues', this.vm.issueSequentialId, 'documents']);
  }
}
