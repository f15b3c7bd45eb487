import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { SqlService } from '@app/core/database/sql.service';
import { CurrentUserProvider } from '@app/core/session/current-user.provider';
import { AlertService } from '@app/core/ui/alert.service';
import { AuthorizationService } from '@app/services/sign-in/authorization.service';
import { SplashScreenService } from '@app/services/start/splash-screen.service';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';

/** Says that the agent's data can't be opened, and what can be done. */
@Component({
  selector: 'app-page-start-failed',
  imports: [IonContent, TranslatePipe],
  template: `
    <ion-content>
      <main>
        <h1>{{ 'pages.start-failed.title' | translate }}</h1>
        <p>{{ 'pages.start-failed.text' | translate }}</p>
        <button type="button" class="main" data-testid="try-again" (click)="tryAgain()">
          {{ 'pages.start-failed.try-again' | translate }}
        </button>
        <button type="button" data-testid="start-anew" (click)="startAnew()">
          {{ 'pages.start-failed.start-anew' | translate }}
        </button>
        <button type="button" data-testid="sign-out" (click)="signOut()">
          {{ 'pages.start-failed.sign-out' | translate }}
        </button>
      </main>
    </ion-content>
  `,
  styleUrl: './start-failed.page.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class StartFailedPage {
  private readonly authorizationService = inject(AuthorizationService);
  private readonly sqlService = inject(SqlService);
  private readonly currentUserProvider = inject(CurrentUserProvider);
  private readonly alertService = inject(AlertService);
  private readonly translate = inject(TranslateService);

  constructor() {
    void inject(SplashScreenService).hide();
  }

  protected tryAgain(): void {
    // A reload frees everything that the failed start still holds, such as a lock on the database.
    location.assign('/');
  }

  protected async startAnew(): Promise<void> {
    await this.alertService.showConfirmation({
      message: this.translate.instant('pages.start-failed.start-anew-warning') as string,
      okHandler: () => void this.setDataAside(),
    });
  }

  private async setDataAside(): Promise<void> {
    const { user } = this.currentUserProvider;
    try {
      if (user) await this.sqlService.setDatabaseAside(user.id);
    } finally {
      this.tryAgain();
    }
  }

  protected async signOut(): Promise<void> {
    await this.authorizationService.logout();
  }
}
