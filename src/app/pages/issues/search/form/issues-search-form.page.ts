import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { NetworkService } from '@app/core/network/network.service';
import { NavService } from '@app/core/ui/nav.service';
import { IonContent } from '@ionic/angular/ion-content';
import { NavController } from '@ionic/angular/nav-controller';
import { LibHeaderWithSearchComponent } from '@kit/headers/lib-header-with-search.component';
import { TranslatePipe } from '@ngx-translate/core';

/** The form for searching all tickets. It stays open below the results. */
@Component({
  selector: 'app-issues-search-form-page',
  imports: [IonContent, LibHeaderWithSearchComponent, TranslatePipe],
  template: `
    <lib-header-with-search
      [autofocus]="true"
      [placeholder]="'pages.issues-search-form.input-placeholder' | translate"
      (goBackClick)="goBack()"
      (search)="onSearch($event)"
    />
    <ion-content />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IssuesSearchFormPage {
  private readonly navController = inject(NavController);
  private readonly navService = inject(NavService);
  private readonly networkService = inject(NetworkService);

  protected onSearch(searchString: string): void {
    if (!this.networkService.hasConnection(true)) return;
    void this.navController.navigateForward(['/search-form/issues-search-list', { searchString }]);
  }

  protected goBack(): void {
    this.navService.back();
  }
}
