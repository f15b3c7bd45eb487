import { ChangeDetectionStrategy, Component, inject, input, linkedSignal } from '@angular/core';
import { EmptyNoticeComponent } from '@app/components/empty-notice/empty-notice.component';
import { FabButtonComponent } from '@app/components/fab-button/fab-button.component';
import { NetworkService } from '@app/core/network/network.service';
import { AlertService } from '@app/core/ui/alert.service';
import { LoaderProvider } from '@app/core/ui/loader.provider';
import { injectOwnModal } from '@app/core/ui/own-modal';
import { IssuesRepository } from '@app/data/repositories/issues.repository';
import { PickersController } from '@app/modals/pickers/pickers.controller';
import type { CoexecutorsAnswer, Issue } from '@app/models/issue';
import { AssigneeNamePipe } from '@app/pipes/assignee-name.pipe';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFab } from '@ionic/angular/ion-fab';
import { LibPageHeaderComponent } from '@kit/headers/lib-page-header.component';
import type { Outcome } from '@kit/http/outcome';
import { Add24IconComponent } from '@kit/icons/add-24-icon.component';
import { DeleteOutline24IconComponent } from '@kit/icons/delete-outline-24-icon.component';
import { LibIconButtonComponent } from '@kit/rows/lib-icon-button.component';
import { TranslatePipe } from '@ngx-translate/core';

type Coexecutor = NonNullable<Issue['coexecutors']>[number];

/** Adds and removes co-executors of a ticket. Each change is sent at once. */
@Component({
  selector: 'coexecutors-modal',
  imports: [
    Add24IconComponent,
    AssigneeNamePipe,
    DeleteOutline24IconComponent,
    EmptyNoticeComponent,
    FabButtonComponent,
    IonContent,
    IonFab,
    LibIconButtonComponent,
    LibPageHeaderComponent,
    TranslatePipe,
  ],
  templateUrl: './coexecutors-modal.component.html',
  styleUrl: './coexecutors-modal.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CoexecutorsModalComponent {
  private readonly alertService = inject(AlertService);
  private readonly issuesRepository = inject(IssuesRepository);
  private readonly loaderProvider = inject(LoaderProvider);
  private readonly networkService = inject(NetworkService);
  private readonly ownModal = injectOwnModal();
  private readonly pickers = inject(PickersController);

  readonly issueSequentialId = input.required<number>();
  readonly assigneeId = input<number | null>();
  readonly coexecutors = input<Coexecutor[]>([]);

  protected readonly current = linkedSignal(() => this.coexecutors());

  ionViewDidEnter(): void {
    // Opens the next modal only after this one is open.
    if (!this.current().length) setTimeout(() => void this.createCoexecutor());
  }

  protected async createCoexecutor(): Promise<void> {
    if (!this.networkService.hasConnection(true)) return;
    const chosen = await this.chooseEmployee();
    if (!chosen) return;
    const [group, employee] = chosen;
    const coexecutor = { user_id: employee.id, group_id: group.id };
    await this.change(() => this.issuesRepository.createCoexecutor(this.issueSequentialId(), { coexecutor }));
  }

  protected confirmCoexecutorDelete(coexecutor: Coexecutor): Promise<void> {
    return this.alertService.showConfirmation({ okHandler: () => void this.deleteCoexecutor(coexecutor) });
  }

  protected dismiss(): void {
    this.ownModal.dismiss();
  }

  private async deleteCoexecutor({ id }: Coexecutor): Promise<void> {
    if (!id || !this.networkService.hasConnection(true)) return;
    await this.change(() => this.issuesRepository.destroyCoexecutor(this.issueSequentialId(), id));
  }

  private chooseEmployee() {
    return this.pickers.chooseAssignee({
      selectedItem: [{ id: null }, { id: null }],
      selectOnlySingleGroupOrItem: true,
      isGroupsSelectable: false,
      includeBlank: false,
      additionalOptions: {
        without_empty_groups: true,
        excluded_employee_ids: [...this.current().map(({ user }) => user.id), this.assigneeId()],
      },
    });
  }

  private async change(send: () => Promise<Outcome<CoexecutorsAnswer>>): Promise<void> {
    const outcome = await this.loaderProvider.during(send);
    if (outcome.kind === 'done') this.current.set(outcome.answer.coexecutors ?? []);
    if (outcome.kind !== 'refused') return;
    this.current.update((current) => outcome.answer?.coexecutors ?? current);
    await this.alertService.showDefaultError(outcome.reasons);
  }
}
