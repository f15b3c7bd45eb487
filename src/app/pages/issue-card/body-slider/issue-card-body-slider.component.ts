import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { CardSlideComponent } from '@app/components/card-slider/card-slide.component';
import { CardSliderComponent } from '@app/components/card-slider/card-slider.component';
import { PermissionsService } from '@app/services/permissions/permissions.service';
import { VisibilityService } from '@app/services/permissions/visibility.service';
import { TranslatePipe } from '@ngx-translate/core';
import { EditClientUseCase } from '../client-slide/edit-client.use-case';
import { IssueClientSlideComponent } from '../client-slide/issue-client-slide.component';
import { IssueCustomParametersSlideComponent } from '../custom-parameters-slide/issue-custom-parameters-slide.component';
import { SaveClientUseCase } from '../client-slide/save-client.use-case';
import { EditDescriptionUseCase } from '../description-slide/edit-description.use-case';
import { IssueDescriptionSlideComponent } from '../description-slide/issue-description-slide.component';
import { IssueEmptyDescriptionSlideComponent } from '../description-slide/issue-empty-description-slide.component';
import { IssueCardViewModel } from '../issue-card.view-model';
import { IssueMainInfoSlideComponent } from '../main-info-slide/issue-main-info-slide.component';
import { RepeatedIssueSlideComponent } from '../main-info-slide/repeated-issue-slide.component';

const CLIENT_BLOCKS = [
  'equipments_active',
  'maintenance_entities_active',
  'clients_active',
  'agreements_active',
] as const;

/** The slides of a ticket's card. */
@Component({
  selector: 'app-issue-card-body-slider',
  imports: [
    CardSlideComponent,
    CardSliderComponent,
    IssueClientSlideComponent,
    IssueCustomParametersSlideComponent,
    IssueDescriptionSlideComponent,
    IssueEmptyDescriptionSlideComponent,
    IssueMainInfoSlideComponent,
    RepeatedIssueSlideComponent,
    TranslatePipe,
  ],
  providers: [EditClientUseCase, EditDescriptionUseCase, SaveClientUseCase],
  templateUrl: './issue-card-body-slider.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IssueCardBodySliderComponent {
  private readonly editClientUseCase = inject(EditClientUseCase);
  private readonly editDescriptionUseCase = inject(EditDescriptionUseCase);
  private readonly permissionsService = inject(PermissionsService);
  private readonly visibilityService = inject(VisibilityService);
  private readonly vm = inject(IssueCardViewModel);

  /** The other slides are drawn a little later, since only the first is visible. */
  readonly areOthersDrawn = input.required<boolean>();

  protected readonly issue = toSignal(this.vm.issue$, { requireSync: true });
  protected readonly parameters = toSignal(this.vm.filteredIssueAttributes$, { requireSync: true });
  private readonly clientBlocks = CLIENT_BLOCKS.map((block) => this.visibilityService.visibilityOf(block));
  protected readonly isClientSlideVisible = computed(() => this.clientBlocks.some((isActive) => isActive()));
  protected readonly canUpdateMainAttributes = computed(() => {
    const issue = this.issue();
    return !!issue && Object.values(this.editClientUseCase.permissionsFor(issue)).some(Boolean);
  });
  protected readonly canUpdateDescription = computed(() =>
    this.permissionsService.hasPermission('update_title_and_description', this.issue()),
  );

  protected async editClient(): Promise<void> {
    const issue = await this.vm.issueToEdit();
    if (issue) await this.editClientUseCase.execute(issue);
  }

  protected editDescription(): Promise<void> {
    return this.editDescriptionUseCase.execute();
  }
}
