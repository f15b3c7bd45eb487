import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { PermissionsService } from '@app/services/permissions/permissions.service';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { IssueCardViewModel } from '../issue-card.view-model';
import { CardLinkComponent } from './card-link.component';

@Component({
  selector: 'app-issue-card-printed-forms-widget',
  imports: [CardLinkComponent, TranslatePipe],
  template: `
    <app-card-link
      [label]="'pages.issue-card.printed-forms' | translate"
      [count]="issue()?.printed_forms_count ?? 0"
      (click)="goPrintedForms()"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IssueCardPrintedFormsWidgetComponent {
  private readonly navController = inject(NavController);
  private readonly permissionsService = inject(PermissionsService);
  private readonly vm = inject(IssueCardViewModel);

  protected readonly issue = toSignal(this.vm.issue$, { requireSync: true });

  protected goPrintedForms(): void {
    const may = (action: string) => this.permissionsService.hasPermission(action, this.issue());
    // An agent who can't write comments could do nothing with the file.
    const canAttachToComment = may('add_attachments') && may('add_comments');
    void this.navController.navigateForward([
      '/issues',
      this.vm.issueSequentialId,
      'printed-forms',
      { canAttachToComment },
    ]);
  }
}
