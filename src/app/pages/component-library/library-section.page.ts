import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { NavController } from '@ionic/angular/nav-controller';
import { LibPageHeaderComponent } from '@kit/headers/lib-page-header.component';
import { LIBRARY_SECTIONS } from './component-library.sections';
import { LibrarySectionsComponent } from './library-sections.component';
import { LibrarySettingsBarComponent } from './library-settings-bar.component';
import { readableId } from './readable-id';

/** One section of the component library. */
@Component({
  selector: 'app-library-section',
  imports: [IonContent, LibPageHeaderComponent, LibrarySectionsComponent, LibrarySettingsBarComponent],
  template: `
    <lib-page-header [title]="sections[0]?.title ?? 'No such section'" (back)="goBack()" />
    <app-library-settings-bar />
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
