import { ChangeDetectionStrategy, Component, ElementRef, inject, input, signal } from '@angular/core';
import type { DocumentStateTransition, DocumentType } from '@app/models/material-assets-document';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { LibBadgeComponent } from '@kit/people/lib-badge.component';
import { TranslatePipe } from '@ngx-translate/core';

/** The menu of a document's possible next states. It stays open until the server has answered. */
@Component({
  selector: 'app-document-transitions',
  imports: [IonSpinner, LibBadgeComponent, TranslatePipe],
  template: `
    @for (transition of transitions(); track transition) {
      <button
        type="button"
        [attr.data-testid]="transition"
        [disabled]="chosen() && chosen() !== transition"
        (click)="choose(transition)"
      >
        <lib-badge>
          @if (chosen() === transition) {
            <ion-spinner name="dots" />
          } @else {
            {{ 'pages.issue-documents.state-transitions.' + docType() + '.' + transition | translate }}
          }
        </lib-badge>
      </button>
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      padding: 6px;
    }
    button {
      display: flex;
      align-items: center;
      min-height: var(--row-target);
      padding: 4px 12px;
      border-radius: var(--radius-badge);
    }
    button:active {
      background: var(--pressed);
    }
    button:disabled {
      opacity: 0.5;
    }
    lib-badge {
      --badge-padding: 5px 12px;
      --font-size: var(--text-small-size);
      --line-height: var(--text-small-line);
    }
    ion-spinner {
      display: block;
      width: 28px;
      height: 14px;
      margin: 2px 0;
      --color: currentcolor;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DocumentTransitionsComponent {
  readonly docType = input.required<DocumentType>();
  readonly transitions = input.required<readonly DocumentStateTransition[]>();
  readonly apply = input.required<(transition: DocumentStateTransition) => Promise<void>>();

  protected readonly chosen = signal<DocumentStateTransition | undefined>(undefined);

  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  protected async choose(transition: DocumentStateTransition): Promise<void> {
    if (this.chosen()) return;
    this.chosen.set(transition);
    try {
      await this.apply()(transition);
    } finally {
      await this.host.closest('ion-popover')?.dismiss();
    }
  }
}
