import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { CardSlideComponent } from '@app/components/card-slider/card-slide.component';
import { CardSliderComponent } from '@app/components/card-slider/card-slider.component';
import { CardBodyDirective } from '@app/components/record-card/card-body.directive';
import { CardFrameComponent } from '@app/components/record-card/card-frame.component';
import type { FooterLink } from '@app/components/record-card/record-link';
import { RichTextComponent } from '@app/components/rich-text/rich-text.component';
import { SideMenuDirective } from '@app/directives/side-menu.directive';
import { BoxEdit24IconComponent } from '@kit/icons/box-edit-24-icon.component';
import { EquipmentOutline24IconComponent } from '@kit/icons/equipment-outline-24-icon.component';
import { TranslatePipe } from '@ngx-translate/core';
import { documentAddress, DOCUMENTS_OF_PAGE } from '../document-pages';
import { MaterialAssetsDocumentCardViewModel } from './material-assets-document-card.view-model';
import { DocumentInfoSlideComponent } from './document-info-slide.component';

/** One inventory document, opened from the account's list or from a ticket's. */
@Component({
  selector: 'app-material-assets-document-card-page',
  imports: [
    CardBodyDirective,
    CardFrameComponent,
    CardSlideComponent,
    CardSliderComponent,
    DocumentInfoSlideComponent,
    RichTextComponent,
    TranslatePipe,
  ],
  providers: [DOCUMENTS_OF_PAGE, MaterialAssetsDocumentCardViewModel],
  hostDirectives: [SideMenuDirective],
  template: `
    <app-card-frame
      pathParameter="documentSequentialId"
      [title]="title()"
      [shown]="vm.shown"
      [links]="links()"
    >
      <ng-template let-document [cardBody]="vm.shown">
        <app-card-slider>
          <app-card-slide isTitleHidden name="document-main-slide" [title]="title() | translate">
            <app-document-info-slide />
          </app-card-slide>
          @if (document.description; as description) {
            <app-card-slide
              name="document-description-slide"
              [title]="'pages.issue-documents.description' | translate"
            >
              <app-rich-text [html]="description" />
            </app-card-slide>
          }
        </app-card-slider>
      </ng-template>
    </app-card-frame>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MaterialAssetsDocumentCardPage {
  protected readonly vm = inject(MaterialAssetsDocumentCardViewModel);

  protected readonly title = computed(() => {
    const document = this.vm.document();
    return document ? `pages.issue-documents.filters.${document.docType}` : 'pages.issue-documents.title';
  });
  protected readonly links = computed((): FooterLink[] => {
    const document = this.vm.document();
    if (!document) return [];
    const address = documentAddress(document.sequentialId, this.vm.issueSequentialId);
    return [
      {
        label: 'pages.issue-documents.document-material-assets.title',
        icon: BoxEdit24IconComponent,
        path: [...address, 'material-assets', { documentType: document.docType }],
        count: document.documentItemsCount,
      },
      {
        label: 'pages.issue-documents.document-equipments.title',
        icon: EquipmentOutline24IconComponent,
        path: [...address, 'equipments'],
        count: document.equipmentsCount,
      },
    ];
  });
}
