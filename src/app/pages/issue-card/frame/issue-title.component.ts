import {
  ChangeDetectionStrategy,
  Component,
  computed,
  ElementRef,
  inject,
  input,
  signal,
} from '@angular/core';
import { NetworkService } from '@app/core/network/network.service';
import { askBeforeLoss } from '@app/core/ui/ask-before-loss';
import { IssuesRepository } from '@app/data/repositories/issues.repository';
import type { Issue } from '@app/models/issue';
import { PermissionsService } from '@app/services/permissions/permissions.service';
import { LibInputFieldComponent } from '@kit/fields/lib-input-field.component';
import { CancelCircle16IconComponent } from '@kit/icons/cancel-circle-16-icon.component';
import { DoneCircle16IconComponent } from '@kit/icons/done-circle-16-icon.component';
import { NewIconComponent } from '@kit/icons/new-icon.component';
import { PenOutline24IconComponent } from '@kit/icons/pen-outline-24-icon.component';
import { LibBubblesLoaderComponent } from '@kit/loaders/lib-bubbles-loader.component';
import { LibIconButtonComponent } from '@kit/rows/lib-icon-button.component';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';

/** The ticket's title. It can be edited in its place. */
@Component({
  selector: 'app-issue-title',
  imports: [
    CancelCircle16IconComponent,
    DoneCircle16IconComponent,
    LibBubblesLoaderComponent,
    LibIconButtonComponent,
    LibInputFieldComponent,
    NewIconComponent,
    PenOutline24IconComponent,
    TranslatePipe,
  ],
  templateUrl: './issue-title.component.html',
  styleUrl: './issue-title.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IssueTitleComponent {
  private readonly issuesRepository = inject(IssuesRepository);
  private readonly networkService = inject(NetworkService);
  private readonly permissionsService = inject(PermissionsService);
  private readonly translate = inject(TranslateService);

  readonly issue = input.required<Issue>();

  protected readonly isEditMode = signal(false);
  protected readonly isLoading = signal(false);
  protected readonly value = signal('');
  protected readonly error = signal('');
  protected readonly canUpdate = computed(() =>
    this.permissionsService.hasPermission('update_title_and_description', this.issue()),
  );

  constructor() {
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    // The card may lie below another page, which the agent leaves.
    const isOnTop = () => host.offsetParent !== null;
    const wouldLose = () => this.isEditMode() && this.value() !== this.issue().title && isOnTop();
    askBeforeLoss(wouldLose);
  }

  protected edit(): void {
    this.change(this.issue().title);
    this.isEditMode.set(true);
  }

  protected change(value: string): void {
    this.value.set(value);
    const error = value.trim()
      ? ''
      : (this.translate.instant('pages.issue-card.title.empty-error') as string);
    this.error.set(error);
  }

  protected cancel(): void {
    this.isEditMode.set(false);
  }

  /** If saving fails, the text stays in the field. */
  protected async submit(): Promise<void> {
    if (this.isLoading() || this.error() || !this.networkService.hasConnection(true)) return;

    this.isLoading.set(true);
    const outcome = await this.issuesRepository
      .updateTitle(this.issue().sequential_id, this.value().trim())
      .finally(() => this.isLoading.set(false));
    if (outcome.kind === 'done') this.isEditMode.set(false);
  }
}
