import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { NetworkService } from '@app/core/network/network.service';
import { LoaderProvider } from '@app/core/ui/loader.provider';
import { ModalPages } from '@app/core/ui/modal-pages';
import { IssuesRepository } from '@app/data/repositories/issues.repository';
import type { Issue } from '@app/models/issue';
import type { Reference } from '@app/models/reference';
import { CachedImagePreviewPipe } from '@app/pipes/cached-image-preview.pipe';
import { injectOwnPart } from '@app/services/issues/own-part';
import { SelfObserverToggleUseCase } from '@app/services/issues/use-cases/self-observer-toggle.use-case';
import { PermissionsService } from '@app/services/permissions/permissions.service';
import { PageLinks } from '@app/services/permissions/page-links.service';
import { NavController } from '@ionic/angular/nav-controller';
import { LibActionWidgetComponent } from '@kit/fields/lib-action-widget.component';
import { Favorite24IconComponent } from '@kit/icons/favorite-24-icon.component';
import { FavoriteOutlineIconComponent } from '@kit/icons/favorite-outline-icon.component';
import { PenOutline24IconComponent } from '@kit/icons/pen-outline-24-icon.component';
import { LibUserWithGroupComponent } from '@kit/people/lib-user-with-group.component';
import { TranslatePipe } from '@ngx-translate/core';
import { IssueCardViewModel } from '../issue-card.view-model';
import type { ChosenObservers } from './observers-modal.component';

const idsOf = (people: Reference[]) => people.map(({ id }) => id);

const chosenIn = ({ observers, observer_groups, contact_observers }: Issue): ChosenObservers => ({
  observers: observers ?? [],
  observerGroups: observer_groups ?? [],
  contactObservers: contact_observers ?? [],
});

const fieldsOf = ({ observers, observerGroups, contactObservers }: ChosenObservers) => ({
  observer_ids: idsOf(observers),
  observer_group_ids: idsOf(observerGroups),
  contact_observer_ids: idsOf(contactObservers),
});

/** The ticket's observers: groups, employees and contacts of the client. */
@Component({
  selector: 'app-issue-card-observers-widget',
  imports: [
    AsyncPipe,
    CachedImagePreviewPipe,
    LibActionWidgetComponent,
    LibUserWithGroupComponent,
    TranslatePipe,
  ],
  providers: [SelfObserverToggleUseCase],
  template: `
    @let ticket = issue();
    <lib-action-widget
      class="surface-card"
      [title]="'pages.issue-card.observers' | translate"
      [actionIcon]="own.isObserver() ? FavoriteIcon : FavoriteOutlineIcon"
      [actionActive]="own.canFollow()"
      [secondaryActionIcon]="EditIcon"
      [secondaryActionActive]="canUpdateObservers()"
      [filled]="own.isObserver()"
      [valuePresent]="valuePresent()"
      (actionClicked)="toggleSelfAsObserver()"
      (secondaryActionClicked)="changeObservers()"
    >
      @for (group of ticket?.observer_groups; track group.id) {
        <lib-user-with-group [group]="group" />
      }
      @for (observer of ticket?.observers; track observer.id) {
        <lib-user-with-group
          [user]="observer"
          [avatarOverride]="observer.avatar_url | cachedImagePreview | async"
        />
      }
      @for (contact of ticket?.contact_observers; track contact.id) {
        <lib-user-with-group data-testid="contact" [user]="contact" (click)="openContactPage(contact)" />
      }
    </lib-action-widget>
  `,
  styleUrl: './people.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IssueCardObserversWidgetComponent {
  private readonly issuesRepository = inject(IssuesRepository);
  private readonly loaderProvider = inject(LoaderProvider);
  private readonly modalPages = inject(ModalPages);
  private readonly navController = inject(NavController);
  private readonly networkService = inject(NetworkService);
  private readonly permissionsService = inject(PermissionsService);
  private readonly selfObserverToggleUseCase = inject(SelfObserverToggleUseCase);
  private readonly pageLinks = inject(PageLinks);
  private readonly vm = inject(IssueCardViewModel);

  protected readonly FavoriteIcon = Favorite24IconComponent;
  protected readonly FavoriteOutlineIcon = FavoriteOutlineIconComponent;
  protected readonly EditIcon = PenOutline24IconComponent;

  protected readonly issue = toSignal(this.vm.issue$, { requireSync: true });
  protected readonly valuePresent = computed(
    () => !!(this.issue()?.observers?.length || this.issue()?.observer_groups?.length),
  );
  protected readonly own = injectOwnPart(this.issue);
  protected readonly canUpdateObservers = computed(() =>
    this.permissionsService.hasPermission('update_observers', this.issue()),
  );

  protected async toggleSelfAsObserver(): Promise<void> {
    const { issue } = this.vm;
    if (!issue || !this.networkService.hasConnection(true)) return;
    await this.loaderProvider.during(() => this.selfObserverToggleUseCase.execute(issue));
  }

  protected async changeObservers(): Promise<void> {
    const issue = await this.vm.issueToEdit();
    if (!issue) return;
    const { ObserversModalComponent } = await import('./observers-modal.component');
    const { observers, observerGroups, contactObservers } = chosenIn(issue);
    const lists = {
      selectedObservers: observers,
      selectedGroups: observerGroups,
      selectedContacts: contactObservers,
      issueCompanyId: issue.company?.sequential_id,
    };
    await this.modalPages.open<ChosenObservers>(ObserversModalComponent, lists, {
      // The editor stays open until the server has saved the choice.
      canDismiss: (chosen) => this.loaderProvider.during(() => this.update(issue, chosen)),
    });
  }

  protected openContactPage({ sequential_id }: Reference): void {
    const link = this.pageLinks.to(['/contacts', sequential_id]);
    if (link) void this.navController.navigateForward(link);
  }

  private async update(opened: Issue, chosen: ChosenObservers): Promise<boolean> {
    const fieldsIn = (issue: Issue) => fieldsOf(chosenIn(issue));
    const fields = await this.vm.ownChanges(fieldsIn, fieldsIn(opened), fieldsOf(chosen));
    if (!fields) return false;
    const outcome = await this.issuesRepository.updateObservers(opened.sequential_id, fields);
    return outcome.kind === 'done';
  }
}
