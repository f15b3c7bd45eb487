import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { AlertService } from '@app/core/ui/alert.service';
import { LoaderProvider } from '@app/core/ui/loader.provider';
import { ToastsService } from '@app/core/ui/toasts.service';
import { LibSimpleButtonComponent } from '@kit/rows/lib-simple-button.component';
import { LibraryExampleComponent } from '../library-example.component';
import { injectSay } from '../sample-text';

@Component({
  selector: 'app-messages-section',
  imports: [LibraryExampleComponent, LibSimpleButtonComponent],
  template: `
    <app-library-example name="Toasts" code="toastsService.showActionCompleteToast({ message })">
      <lib-simple-button id="done-toast" (click)="showDone()">{{
        say('Готово, с отменой', 'Done, with undo')
      }}</lib-simple-button>
      <lib-simple-button id="error-toast" (click)="showError()">{{
        say('Ошибка', 'Error')
      }}</lib-simple-button>
      <lib-simple-button id="warning-toast" (click)="showWarning()">{{
        say('Предупреждение', 'Warning')
      }}</lib-simple-button>
      <lib-simple-button id="download-toast" (click)="download()">{{
        say('Загрузка', 'Download')
      }}</lib-simple-button>
    </app-library-example>
    <app-library-example name="Alerts" code="alertService.showConfirmation({ message, okHandler })">
      <lib-simple-button id="confirmation" (click)="confirm()">{{
        say('Подтверждение', 'Confirmation')
      }}</lib-simple-button>
    </app-library-example>
    <app-library-example name="Loading overlay" code="loaderProvider.during(() => work())">
      <lib-simple-button id="loader" (click)="load()">{{
        say('Две секунды работы', 'Two seconds of work')
      }}</lib-simple-button>
    </app-library-example>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MessagesSection {
  protected readonly say = injectSay();
  private readonly toastsService = inject(ToastsService);
  private readonly alertService = inject(AlertService);
  private readonly loaderProvider = inject(LoaderProvider);

  protected showDone(): void {
    const buttons = [{ text: this.say('Отменить', 'Undo'), side: 'end' as const }];
    void this.toastsService.showActionCompleteToast({
      message: this.say('Приоритет изменён', 'Priority changed'),
      buttons,
    });
  }

  protected showError(): void {
    void this.toastsService.showErrorToast({
      message: this.say('Приложение работает без сети', 'The app works offline'),
    });
  }

  protected showWarning(): void {
    const message = this.say(
      'Заявка создана, но один из файлов не загрузился. Добавьте его из карточки.',
      'The ticket was created, but one of its files could not be uploaded. Add it from the card.',
    );
    void this.toastsService.showWarningToast({ message, duration: 5000 });
  }

  protected async download(): Promise<void> {
    const toast = await this.toastsService.showDownloadToast({
      message: this.say('Формирование файла', 'The file is being made'),
    });
    if (!toast.loader) return;
    toast.loader.instance.percent = 35;
    toast.loader.instance.cancel.subscribe(() => void toast.dismiss());
  }

  protected confirm(): void {
    void this.alertService.showConfirmation({
      message: this.say('Файл «акт.pdf» будет удалён.', 'The file "act.pdf" will be deleted.'),
    });
  }

  protected load(): void {
    void this.loaderProvider.during(() => new Promise((resolve) => setTimeout(resolve, 2000)));
  }
}
