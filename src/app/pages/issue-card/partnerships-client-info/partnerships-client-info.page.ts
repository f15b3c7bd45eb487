import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { RichTextComponent } from '@app/components/rich-text/rich-text.component';
import { NavService } from '@app/core/ui/nav.service';
import { OpenScreen } from '@app/core/ui/open-screen';
import { injectRouteNumber } from '@app/core/ui/route-number';
import { ClickGeneratedLinkDirective } from '@app/directives/click-generated-link.directive';
import type { PartnerClientInfo } from '@app/models/partner-client-info';
import { IssuesService } from '@app/services/issues/issues.service';
import { IonContent } from '@ionic/angular/ion-content';
import { EmailLinkDirective } from '@kit/directives/email-link.directive';
import { PhoneLinkDirective } from '@kit/directives/phone-link.directive';
import { LibPageHeaderComponent } from '@kit/headers/lib-page-header.component';
import { LibBubblesLoaderComponent } from '@kit/loaders/lib-bubbles-loader.component';
import { LibAddressComponent } from '@kit/presenters/lib-address.component';
import { TranslatePipe } from '@ngx-translate/core';

/** The client of a ticket that came from a partner. It is not stored on the phone. */
@Component({
  selector: 'partnerships-client-info-modal',
  imports: [
    ClickGeneratedLinkDirective,
    EmailLinkDirective,
    IonContent,
    LibAddressComponent,
    LibBubblesLoaderComponent,
    LibPageHeaderComponent,
    PhoneLinkDirective,
    RichTextComponent,
    TranslatePipe,
  ],
  templateUrl: './partnerships-client-info.page.html',
  styleUrls: ['../labelled-values.css', './partnerships-client-info.page.css'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PartnershipsClientInfoPage {
  private readonly issuesService = inject(IssuesService);
  private readonly navService = inject(NavService);

  private readonly issueSequentialId = injectRouteNumber();
  private readonly left = inject(OpenScreen).signal;

  protected readonly partnershipsClientInfo = signal<PartnerClientInfo | undefined>(undefined);

  constructor() {
    void this.loadPartnershipsClientInfo();
  }

  protected dismiss(): void {
    this.navService.back();
  }

  private async loadPartnershipsClientInfo(): Promise<void> {
    const info = await this.issuesService.getPartnershipsClientInfo(this.issueSequentialId);
    if (info && typeof info === 'object') this.partnershipsClientInfo.set(info);
    // The agent has been told why. The page closes, unless the agent has left it already.
    else if (!this.left.aborted) this.dismiss();
  }
}
