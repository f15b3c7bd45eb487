/*
 * The least that the app's framework needs to show a page of tickets: what the app's own start is measured against.
 * The rows are the app's own. All that they tell is in memory.
 */
import { provideHttpClient } from '@angular/common/http';
import {
  ChangeDetectionStrategy,
  Component,
  inject,
  Injectable,
  provideZonelessChangeDetection,
  signal,
} from '@angular/core';
import { bootstrapApplication } from '@angular/platform-browser';
import { provideRouter, RouteReuseStrategy } from '@angular/router';
import { IonApp } from '@ionic/angular/ion-app';
import { IonContent } from '@ionic/angular/ion-content';
import { IonRouterOutlet } from '@ionic/angular/ion-router-outlet';
import { IonicRouteStrategy } from '@ionic/angular/ionic-route-strategy';
import { NavController } from '@ionic/angular/nav-controller';
import { provideIonicAngular } from '@ionic/angular/provide';
import { provideTranslateCompiler, provideTranslateService, TranslateService } from '@ngx-translate/core';
import { IssuesListItemComponent } from '@app/components/issue-row/issues-list-item.component';
import { VisibleIssueAttributesValueObject } from '@app/core/shared/visible-issue-attributes.value-object';
import { IcuTranslateCompiler } from '@app/core/ui/icu-translate.compiler';
import { KIT_BINDINGS } from '@app/kit-bindings';
import type { Issue } from '@app/models/issue';
import { PermissionsService } from '@app/services/permissions/permissions.service';
import { VisibilityService } from '@app/services/permissions/visibility.service';
import texts from '../../src/assets/i18n/ru.json';

declare const TICKETS: Issue[];

@Injectable()
class AllAllowed extends PermissionsService {
  override hasPermission(): boolean {
    return true;
  }
}

@Injectable()
class AllVisible extends VisibilityService {
  override isVisible(): boolean {
    return true;
  }

  override setActualVisibility(_: unknown, callback: (isVisible: boolean) => void): void {
    callback(true);
  }
}

@Component({
  selector: 'app-list',
  imports: [IonContent, IssuesListItemComponent],
  template: `
    <ion-content>
      @for (issue of issues(); track issue.id) {
        <app-issues-list-item
          data-testid="issue"
          activitySource="mobile_table"
          [issue]="issue"
          [visibleIssueAttributes]="attributes"
          (click)="open(issue)"
        />
      }
      <button type="button" data-testid="more" (click)="showMore()">More</button>
    </ion-content>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
class ListPage {
  private readonly navController = inject(NavController);

  protected readonly issues = signal(TICKETS);
  protected readonly attributes = new VisibleIssueAttributesValueObject().values;

  protected open(issue: Issue): void {
    void this.navController.navigateForward('/card', { state: issue });
  }

  protected showMore(): void {
    const next = TICKETS.map((issue) => ({ ...issue, id: issue.id + this.issues().length * 10_000 }));
    this.issues.update((issues) => [...issues, ...next]);
  }
}

@Component({
  selector: 'app-card',
  imports: [IonContent],
  template: `
    <ion-content>
      <div data-testid="subject">{{ issue.title }}</div>
      <div>{{ issue.status.name }}</div>
      <div>{{ issue.address }}</div>
    </ion-content>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
class CardPage {
  protected readonly issue = history.state as Issue;
}

@Component({
  selector: 'app-root',
  imports: [IonApp, IonRouterOutlet],
  template: `<ion-app><ion-router-outlet /></ion-app>`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
class RootComponent {}

void bootstrapApplication(RootComponent, {
  providers: [
    provideZonelessChangeDetection(),
    provideHttpClient(),
    provideIonicAngular({ mode: 'md' }),
    provideRouter([
      { path: 'card', component: CardPage },
      { path: '**', component: ListPage },
    ]),
    { provide: RouteReuseStrategy, useClass: IonicRouteStrategy },
    provideTranslateService({ lang: 'ru', compiler: provideTranslateCompiler(IcuTranslateCompiler) }),
    KIT_BINDINGS,
    { provide: PermissionsService, useClass: AllAllowed },
    { provide: VisibilityService, useClass: AllVisible },
  ],
}).then(({ injector }) => injector.get(TranslateService).setTranslation('ru', texts));
