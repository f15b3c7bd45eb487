import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { NavController } from '@ionic/angular/nav-controller';
import { LibBackButtonComponent } from '@kit/headers/lib-back-button.component';
import { LibHeaderWrapperComponent } from '@kit/headers/lib-header-wrapper.component';
import { LibPageTitleComponent } from '@kit/headers/lib-page-title.component';
import { LIBRARY_SECTIONS } from './component-library.sections';
import { LibrarySectionsComponent } from './library-sections.component';
import { LibrarySettingsBarComponent } from './library-settings-bar.component';
import { readableId } from './readable-id';

/** One family of pieces in all its states. */
@Component({
  selector: 'app-library-section',
  imports: [
    IonButtons,
    IonContent,
    IonHeader,
    LibBackButtonComponent,
    LibHeaderWrapperComponent,
    LibPageTitleComponent,
    LibrarySectionsComponent,
    LibrarySettingsBarComponent,
  ],
  template: `
    <ion-header class="ion-no-border">
      <lib-header-wrapper>
        <ion-buttons slot="start"><lib-back-button (click)="goBack()" /></ion-buttons>
        <lib-page-title>{{ sections[0]?.title ?? 'No such section' }}</lib-page-title>
      </lib-header-wrapper>
      <app-library-settings-bar />
    </ion-header>
    <ion-content>
      <app-library-sections [sections]="sections" />
    </ion-content>
  `,
  styleUrl: './library-content.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LibrarySectionPage {
  private readonly navController = inject(NavController);
  private readonly id = inject(ActivatedRoute).snapshot.paramMap.get('section');

  protected readonly sections = LIBRARY_SECTIONS.filter(({ title }) => readableId(title) === this.id);

  protected goBack(): void {
    void this.navController.navigateBack(`/component-library${location.search}`);
  }
}
