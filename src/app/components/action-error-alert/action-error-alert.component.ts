import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  signal,
} from '@angular/core';
import type { AsyncAction } from '@app/models/offline-actions/async-action';
import {
  type ErrorAlertContent,
  ErrorsAlertService,
} from '@app/services/offline-actions/errors-alert.service';
import type { LibAlertButton } from '@kit/alerts/lib-alert-button';
import { LibAlertComponent } from '@kit/alerts/lib-alert.component';

/** Says why an action failed and offers what can be done about it. A page needs it only once for all its actions. */
@Component({
  selector: 'app-action-error-alert',
  imports: [LibAlertComponent],
  template: `
    @if (error(); as error) {
      <lib-alert
        [(isOpen)]="isOpen"
        [headerContent]="error.header"
        [bodyContent]="error.body"
        [buttons]="buttons()"
      />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ActionErrorAlertComponent {
  private readonly errorsAlertService = inject(ErrorsAlertService);

  /** Offers to send the action again after any error, where the action has no menu. */
  readonly offersRetry = input(false, { transform: booleanAttribute });

  protected readonly error = signal<ErrorAlertContent | undefined>(undefined);
  protected readonly isOpen = signal(false);
  protected readonly buttons = computed(() =>
    (this.error()?.buttons ?? []).map(({ text, role, handler }): LibAlertButton => ({
      text,
      role,
      handler: () => this.handleButtonClick(handler),
    })),
  );

  explain(action: AsyncAction): void {
    this.error.set(this.errorsAlertService.resolveErrorContent(action, this.offersRetry()));
    this.isOpen.set(true);
  }

  /** The alert is gone before the handler opens a form. */
  private handleButtonClick(handler: () => Promise<void>): void {
    this.isOpen.set(false);
    setTimeout(() => void handler());
  }
}
