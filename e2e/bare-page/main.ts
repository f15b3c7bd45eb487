/* The least that the app's framework needs to show twenty tickets: what the app's own start is measured against. */
import { ChangeDetectionStrategy, Component, provideZonelessChangeDetection } from '@angular/core';
import { bootstrapApplication } from '@angular/platform-browser';
import { provideRouter, RouteReuseStrategy } from '@angular/router';
import { IonApp } from '@ionic/angular/ion-app';
import { IonContent } from '@ionic/angular/ion-content';
import { IonRouterOutlet } from '@ionic/angular/ion-router-outlet';
import { IonicRouteStrategy } from '@ionic/angular/ionic-route-strategy';
import { provideIonicAngular } from '@ionic/angular/provide';

@Component({
  selector: 'app-list',
  imports: [IonContent],
  template: `
    <ion-content>
      @for (issue of issues; track issue.id) {
        <article data-testid="issue">
          <span>№ {{ issue.id }}</span>
          <b>{{ issue.status }}</b>
          <h2>{{ issue.title }}</h2>
          <p>{{ issue.company }}</p>
        </article>
      }
    </ion-content>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
class ListPage {
  protected readonly issues = Array.from({ length: 20 }, (_, id) => ({
    id,
    status: 'В работе',
    title: `Насос шумит в котельной, давление падает каждый час, ${id}`,
    company: 'ТЦ «Север»',
  }));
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
    provideIonicAngular({ mode: 'md' }),
    provideRouter([{ path: '**', component: ListPage }]),
    { provide: RouteReuseStrategy, useClass: IonicRouteStrategy },
  ],
});
