import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { NavController } from '@ionic/angular/nav-controller';
import { LibInputFieldComponent } from '@kit/fields/lib-input-field.component';
import { LibHeaderWrapperComponent } from '@kit/headers/lib-header-wrapper.component';
import { LibPageTitleComponent } from '@kit/headers/lib-page-title.component';
import { ArrowRightOutline24IconComponent } from '@kit/icons/arrow-right-outline-24-icon.component';
import { LibActionItemComponent } from '@kit/rows/lib-action-item.component';
import { LIBRARY_SECTIONS } from './component-library.sections';
import { LibrarySearch } from './library-search';
import { LibrarySectionsComponent } from './library-sections.component';
import { LibrarySettingsBarComponent } from './library-settings-bar.component';
import { readableId } from './readable-id';

/** Shows developers every component of the library in its different states. */
@Component({
  selector: 'app-component-library',
  imports: [
    ArrowRightOutline24IconComponent,
    IonContent,
    LibActionItemComponent,
    LibHeaderWrapperComponent,
    LibInputFieldComponent,
    LibPageTitleComponent,
    LibrarySectionsComponent,
    LibrarySettingsBarComponent,
  ],
  providers: [LibrarySearch],
  template: `
    <lib-header-wrapper><lib-page-title>Component library</lib-page-title></lib-header-wrapper>
    <app-library-settings-bar />
    <ion-content>
      <lib-input-field
        id="search"
        placeholder="Name, selector or text of a piece"
        (valueChange)="search.text.set($event.trim().toLowerCase())"
      />
      @if (search.text()) {
        <app-library-sections [sections]="sections" />
      } @else {
        <nav class="surface-card">
          @for (section of sections; track section.title) {
            <lib-action-item (click)="open(section.title)">
              <span left>{{ section.title }}</span>
              <arrow-right-outline-24-icon width="20" height="20" />
            </lib-action-item>
          }
        </nav>
      }
    </ion-content>
  `,
  styleUrl: './library-content.css',
  styles: `
    nav {
      margin-top: 12px;
    }
    arrow-right-outline-24-icon {
      color: var(--ICON_FAINT_ON_LIGHT);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ComponentLibraryPage {
  private readonly navController = inject(NavController);

  protected readonly search = inject(LibrarySearch);
  protected readonly sections = LIBRARY_SECTIONS;

  protected open(title: string): void {
    const path = ['/component-library', readableId(title)];
    void this.navController.navigateForward(path, { queryParamsHandling: 'preserve' });
  }
}
