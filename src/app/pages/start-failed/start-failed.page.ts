import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { AuthorizationService } from '@app/services/sign-in/authorization.service';
import { SplashScreenService } from '@app/services/start/splash-screen.service';
import { IonContent } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';

/** Says that the agent's data can't be opened, and offers the ways on. */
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

  constructor() {
    void inject(SplashScreenService).hide();
  }

  protected tryAgain(): void {
    // A fresh page frees whatever the failed start still holds, such as a lock on the database.
    location.assign('/');
  }

  protected async signOut(): Promise<void> {
    await this.authorizationService.logout();
  }
}
