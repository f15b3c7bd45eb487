import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { CardSlideComponent } from '@app/components/card-slider/card-slide.component';
import { CardSliderComponent } from '@app/components/card-slider/card-slider.component';
import { ClientInfoComponent } from '@app/components/client-info/client-info.component';
import { CardBodyDirective } from '@app/components/record-card/card-body.directive';
import { CardFrameComponent } from '@app/components/record-card/card-frame.component';
import { RecordParametersComponent } from '@app/components/record-card/record-parameters.component';
import { reloadWhenOutdated } from '@app/components/record-card/reload-when-outdated';
import { RichTextComponent } from '@app/components/rich-text/rich-text.component';
import { ShownRecord } from '@app/core/records/shown-record';
import { ContactsRepository } from '@app/data/repositories/contacts.repository';
import { SideMenuDirective } from '@app/directives/side-menu.directive';
import { RequestOutline24IconComponent } from '@kit/icons/request-outline-24-icon.component';
import { TranslatePipe } from '@ngx-translate/core';

/** The card of a contact person, with their phone and mail. */
@Component({
  selector: 'app-contact-card-page',
  imports: [
    CardBodyDirective,
    CardFrameComponent,
    CardSlideComponent,
    CardSliderComponent,
    ClientInfoComponent,
    RecordParametersComponent,
    RichTextComponent,
    TranslatePipe,
  ],
  hostDirectives: [SideMenuDirective],
  templateUrl: './contact-card.page.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ContactCardPage {
  private readonly contactsRepository = inject(ContactsRepository);

  protected readonly contact = new ShownRecord('contact', (number) =>
    this.contactsRepository.getContact(number),
  );
  protected readonly links = computed(() => {
    const contact = this.contact.record();
    if (!contact) return [];
    return [
      {
        label: 'pages.clients.contact-card.issues.title',
        icon: RequestOutline24IconComponent,
        path: ['/contacts', contact.sequentialId, 'issues'],
        count: contact.issuesCount,
        isHidden: !contact.canShowIssues,
      },
    ];
  });

  constructor() {
    reloadWhenOutdated(this.contact);
  }
}
