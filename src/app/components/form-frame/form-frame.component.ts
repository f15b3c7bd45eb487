import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  inject,
  input,
  signal,
} from '@angular/core';
import { LoaderProvider } from '@app/core/ui/loader.provider';
import { injectOwnModal } from '@app/core/ui/own-modal';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonProgressBar } from '@ionic/angular/ion-progress-bar';
import { LibPageHeaderComponent } from '@kit/headers/lib-page-header.component';
import { LibBadgeComponent } from '@kit/people/lib-badge.component';
import { LibSimpleButtonComponent } from '@kit/rows/lib-simple-button.component';
import { TranslatePipe } from '@ngx-translate/core';

/** Gives the messages time to be drawn. */
const REVEAL_DELAY_MS = 300;

/**
 * A form in a modal without its fields: the header with the back arrow, which asks before something entered is lost,
 * and the button that sends the form. More buttons have the attribute `headerButton` or `otherButton`.
 * While something is wrong the form stays open, and the frame scrolls to the first message.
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
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly loaderProvider = inject(LoaderProvider);
  private readonly ownModal = injectOwnModal(() => !!this.before && this.before !== this.snapshot());

  readonly title = input.required<string | undefined>();
  /** Stands beside the title. */
  readonly count = input<number>();
  /** The text of the button that sends the form. */
  readonly action = input<string>();
  readonly actionTestId = input('submit');
  readonly actionCount = input<number>();
  /** Only changes the button's look: a tap on it says what is missing. */
  readonly isActionDisabled = input(false);
  /** The fields wait for the server, but the agent can still leave. */
  readonly isBusy = input(false);
  /** Returns the modal's result. When it returns nothing the form stays open, so it must have told the agent why. */
  readonly send = input<() => unknown>(() => undefined);
  /** The values that the agent would have to enter again, if there are any. */
  readonly entered = input.required<(() => unknown) | undefined>();
  readonly sendingText = input<string>();
  /**
   * A selector. In a form with sections the frame scrolls to the beginning of the first wrong one, unless the message would
   * then be out of sight.
   */
  readonly sections = input<string>();

  protected readonly isSending = signal(false);
  private before?: string;

  constructor() {
    const { host } = this;
    // Values that were there before the agent's first touch don't count as entered.
    const remember = () => {
      if (!this.isBusy()) this.before ??= this.snapshot();
    };
    for (const touch of ['click', 'input']) host.addEventListener(touch, remember, { capture: true });
    // A queued change that was refused is corrected in a form that opens with its messages. While the modal is still coming
    // in, the scrolling could get lost.
    afterNextRender(() => {
      const modal = host.closest('ion-modal');
      modal?.addEventListener('ionModalDidPresent', () => this.revealFirstError(), { once: true });
    });
  }

  /** Called by other buttons, perhaps with another way to send. */
  async submit(send = this.send()): Promise<void> {
    if (this.isSending() || this.isBusy()) return;
    this.isSending.set(true);
    try {
      const result = await this.loaderProvider.during(send, { message: this.sendingText() });
      if (result !== undefined) await this.ownModal.closeWith(result);
      else this.revealFirstError();
    } finally {
      this.isSending.set(false);
    }
  }

  leave(): void {
    this.ownModal.dismiss();
  }

  private revealFirstError(): void {
    setTimeout(() => {
      const error = this.host.querySelector('lib-field-error');
      if (!error) return;
      const sections = this.sections();
      const section = sections && error.closest(sections);
      if (section && this.canShow(section, error))
        section.scrollIntoView({ block: 'start', behavior: 'smooth' });
      else error.scrollIntoView({ block: 'center', behavior: 'smooth' });
    }, REVEAL_DELAY_MS);
  }

  /** Whether the screen holds all from the beginning of one element to the end of the other. */
  private canShow(first: Element, last: Element): boolean {
    const height = last.getBoundingClientRect().bottom - first.getBoundingClientRect().top;
    return height <= this.host.querySelector('ion-content')!.clientHeight;
  }

  /** An emptied field counts like one that was never filled in. */
  private snapshot(): string {
    return JSON.stringify([this.entered()?.()], (_, value: unknown) =>
      value === null || value === '' ? undefined : value,
    );
  }
}
