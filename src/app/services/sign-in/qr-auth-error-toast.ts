import { inject, Injectable } from '@angular/core';
import { ToastsService } from '@app/core/ui/toasts.service';
import { TranslateService } from '@ngx-translate/core';

const KEYS_BY_STATUS = new Map([
  [410, 'pages.login.qr-auth.errors.expired'],
  [422, 'pages.login.qr-auth.errors.invalid'],
]);

@Injectable({ providedIn: 'root' })
export class QrAuthErrorToast {
  private readonly toastsService = inject(ToastsService);
  private readonly translate = inject(TranslateService);

  showByStatus(status: number | undefined): void {
    this.show(KEYS_BY_STATUS.get(status ?? 0) ?? 'pages.login.qr-auth.errors.generic');
  }

  showInvalidQr(): void {
    this.show('pages.login.qr-auth.errors.invalid-qr');
  }

  showWrongApp(): void {
    this.show('pages.login.qr-auth.errors.wrong-app');
  }

  private show(key: string): void {
    void this.toastsService.showErrorToast({ message: this.translate.instant(key) as string });
  }
}
