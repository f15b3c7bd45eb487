import { ChangeDetectionStrategy, Component, inject, input, signal } from '@angular/core';
import { POPOVERS } from '@app/components/actions-popover/popovers';
import { NetworkService } from '@app/core/network/network.service';
import { closeOnAbort } from '@app/core/ui/close-on-abort';
import { OpenScreen } from '@app/core/ui/open-screen';
import { ToastsService } from '@app/core/ui/toasts.service';
import { DocumentsRepository } from '@app/data/repositories/documents.repository';
import type { DocumentStateTransition, MaterialAssetsDocument } from '@app/models/material-assets-document';
import { ZeroPadPipe } from '@app/pipes/zero-pad.pipe';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { LibIconHostComponent } from '@kit/presenters/lib-icon-host.component';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { DocumentTransitionsComponent } from './document-transitions.component';
import { DOCUMENT_TYPE_ICONS } from './document-type-icons';

/**
 * The type, number and state of an inventory document. A tap on the state shows what can be done with the document now.
 * The page provides the `DocumentsRepository` that asks the server.
 */
@Component({
  selector: 'app-document-header',
  imports: [IonSpinner, LibIconHostComponent, TranslatePipe, ZeroPadPipe],
  template: `
    @let state = 'pages.issue-documents.document-states.' + document().state | translate;
    <span
      class="type"
      role="img"
      [attr.aria-label]="'pages.issue-documents.filters.' + document().docType | translate"
    >
      <lib-icon-host [icon]="ICONS[document().docType]" [size]="16" />
    </span>
    <span class="number" data-testid="document-number">{{
      'pages.issue-documents.number' | translate: { number: document().sequentialId | zeroPad }
    }}</span>
    <button
      type="button"
      data-testid="document-state"
      [class]="document().state"
      [attr.aria-label]="'pages.issue-documents.change-state' | translate: { state }"
      [attr.aria-busy]="isLoaderVisible()"
      (click)="openTransitions($event)"
    >
      @if (isLoaderVisible()) {
        <ion-spinner name="dots" />
      } @else {
        {{ state }}
      }
    </button>
  `,
  styleUrl: './document-header.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DocumentHeaderComponent {
  private readonly networkService = inject(NetworkService);
  private readonly openScreen = inject(OpenScreen);
  private readonly popovers = inject(POPOVERS);
  private readonly repository = inject(DocumentsRepository);
  private readonly toastsService = inject(ToastsService);
  private readonly translate = inject(TranslateService);

  readonly document = input.required<Pick<MaterialAssetsDocument, 'docType' | 'sequentialId' | 'state'>>();
  /** The ticket on whose page the document is shown. */
  readonly issueSequentialId = input<number>();

  protected readonly ICONS = DOCUMENT_TYPE_ICONS;
  protected readonly isLoaderVisible = signal(false);

  private get documentRef() {
    const { sequentialId: documentSequentialId } = this.document();
    return { documentSequentialId, issueSequentialId: this.issueSequentialId() };
  }

  protected async openTransitions(event: Event): Promise<void> {
    event.stopPropagation();
    if (!this.networkService.hasConnection(true) || this.isLoaderVisible()) return;
    // Busy until the menu is open, so that a second tap opens no other one.
    await this.whileBusy(() => this.offerTransitions(event, this.openScreen.signal));
  }

  /** Without an answer the agent has been told already. */
  private async offerTransitions(event: Event, left: AbortSignal): Promise<void> {
    const transitions = (await this.repository.getDocumentStates(this.documentRef))?.transitions;
    if (!transitions || left.aborted) return;
    if (transitions.length) await this.showTransitions(event, transitions, left);
    else await this.tellForbidden();
  }

  private async showTransitions(
    event: Event,
    transitions: DocumentStateTransition[],
    left: AbortSignal,
  ): Promise<void> {
    const popover = await this.popovers.create({
      component: DocumentTransitionsComponent,
      componentProps: {
        transitions,
        docType: this.document().docType,
        apply: (transition: DocumentStateTransition) => this.apply(transition),
      },
      event,
      reference: 'trigger',
      alignment: 'end',
      arrow: false,
      cssClass: 'actions-popover below-badge',
    });
    await popover.present();
    closeOnAbort(popover, left);
  }

  /** The REST client tells the agent of a refusal, since they may have closed the menu. */
  private async apply(transition: DocumentStateTransition): Promise<void> {
    await this.whileBusy(() => this.repository.updateDocumentState(this.documentRef, transition));
  }

  private async whileBusy<T>(work: () => Promise<T>): Promise<T> {
    this.isLoaderVisible.set(true);
    try {
      return await work();
    } finally {
      this.isLoaderVisible.set(false);
    }
  }

  private async tellForbidden(): Promise<void> {
    await this.toastsService.showErrorToast({
      message: this.translate.instant('pages.issue-documents.error-toasts.status-change-forbidden') as string,
    });
  }
}
