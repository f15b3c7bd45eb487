import { inject, Injectable } from '@angular/core';
import { isSameText } from '@app/core/records/own-changes';
import { LoaderProvider } from '@app/core/ui/loader.provider';
import { ModalPages } from '@app/core/ui/modal-pages';
import { ToastsService } from '@app/core/ui/toasts.service';
import { IssuesRepository } from '@app/data/repositories/issues.repository';
import { TranslateService } from '@ngx-translate/core';
import { descriptionOf, IssueCardViewModel } from '../issue-card.view-model';
import { EditDescriptionModalComponent } from './edit-description-modal.component';

/** Edits the description of the ticket, with a button to undo the change. */
@Injectable()
export class EditDescriptionUseCase {
  private readonly issuesRepository = inject(IssuesRepository);
  private readonly loaderProvider = inject(LoaderProvider);
  private readonly modalPages = inject(ModalPages);
  private readonly toastsService = inject(ToastsService);
  private readonly translate = inject(TranslateService);
  private readonly vm = inject(IssueCardViewModel);

  async execute(): Promise<void> {
    const issue = await this.vm.issueToEdit();
    if (!issue) return;
    const opened = descriptionOf(issue);
    let replaced = opened;
    const sent = [opened];
    const save = async (edited: string) => {
      const text = await this.vm.ownDescription(opened, edited);
      if (text === null) return false;
      const latest = descriptionOf(this.vm.issue ?? issue);
      // After a lost answer it can be the agent's own text.
      if (!sent.some((known) => isSameText(known, latest))) replaced = latest;
      sent.push(text);
      return this.update(text);
    };
    const edited = await this.modalPages.open<string>(
      EditDescriptionModalComponent,
      { description: opened },
      // The editor stays open until the server has saved the text.
      { canDismiss: save },
    );
    if (edited !== undefined) await this.offerUndo(replaced);
  }

  private async update(description: string): Promise<boolean> {
    const outcome = await this.loaderProvider.during(() =>
      this.issuesRepository.updateDescription(this.vm.issueSequentialId, description),
    );
    return outcome.kind === 'done';
  }

  /** If the server fails, the agent can try again. */
  private async takeBack(previous: string): Promise<void> {
    if (!(await this.update(previous))) await this.offerUndo(previous);
  }

  private async offerUndo(previous: string): Promise<void> {
    await this.toastsService.showActionCompleteToast({
      message: this.translate.instant('modals.description.changes-saved') as string,
      buttons: [
        {
          text: this.translate.instant('button.to-cancel') as string,
          role: 'cancel',
          handler: () => void this.takeBack(previous),
        },
      ],
    });
  }
}
