import { ChangeDetectionStrategy, Component, ElementRef, inject, input, signal } from '@angular/core';
import { LoaderProvider } from '@app/core/ui/loader.provider';
import { injectOwnModal } from '@app/core/ui/own-modal';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonProgressBar } from '@ionic/angular/ion-progress-bar';
import { LibPageHeaderComponent } from '@kit/headers/lib-page-header.component';
import { LibBadgeComponent } from '@kit/people/lib-badge.component';
import { LibSimpleButtonComponent } from '@kit/rows/lib-simple-button.component';
import { TranslatePipe } from '@ngx-translate/core';

/**
 * All of a form in a modal but its fields: the way back, which asks before it loses anything, the title, and the button
 * that sends the form once. More buttons find their places by `headerButton` and `otherButton`.
 */
@Component({
  selector: 'app-form-frame',
  imports: [
    IonContent,
    IonFooter,
    IonProgressBar,
    LibBadgeComponent,
    LibPageHeaderComponent,
    LibSimpleButtonComponent,
    TranslatePipe,
  ],
  host: { '[attr.title]': 'null' },
  templateUrl: './form-frame.component.html',
  styleUrl: './form-frame.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FormFrameComponent {
  private readonly loaderProvider = inject(LoaderProvider);
  private readonly ownModal = injectOwnModal(() => !!this.before && this.before !== this.snapshot());

  readonly title = input.required<string | undefined>();
  /** Stands beside the title. */
  readonly count = input<number>();
  /** What the button at the end says. */
  readonly action = input<string>();
  readonly actionTestId = input('submit');
  readonly actionCount = input<number>();
  /** How it looks only: a tap tells what is missing. */
  readonly isActionDisabled = input(false);
  /** The fields wait for an answer of the server, but the agent doesn't have to. */
  readonly isBusy = input(false);
  /** Returns what the modal closes with. Without an answer the form stays, and the agent knows why. */
  readonly send = input<() => unknown>(() => undefined);
  /** What the agent would have to enter again, if anything. */
  readonly entered = input.required<(() => unknown) | undefined>();
  readonly sendingText = input<string>();

  protected readonly isSending = signal(false);
  private before?: string;

  constructor() {
    // What was filled in before the agent's first touch is nothing that they could lose.
    const remember = () => (this.before ??= this.snapshot());
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    for (const touch of ['click', 'input']) host.addEventListener(touch, remember, { capture: true });
  }

  /** For another button, or another way to send. */
  async submit(send = this.send()): Promise<void> {
    if (this.isSending() || this.isBusy()) return;
    this.isSending.set(true);
    try {
      const answer = await this.loaderProvider.during(send, { message: this.sendingText() });
      if (answer !== undefined) await this.ownModal.answer(answer);
    } finally {
      this.isSending.set(false);
    }
  }

  leave(): void {
    this.ownModal.dismiss();
  }

  /** A field that was emptied again is like one that was never filled in. */
  private snapshot(): string {
    return JSON.stringify([this.entered()?.()], (_, value: unknown) =>
      value === null || value === '' ? undefined : value,
    );
  }
}
