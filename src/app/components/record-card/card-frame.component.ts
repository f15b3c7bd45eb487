import { NgTemplateOutlet } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  contentChild,
  inject,
  input,
  type OnInit,
  TemplateRef,
} from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { StoredCopyNoticeComponent } from '@app/components/stored-copy-notice/stored-copy-notice.component';
import { RecordAbsenceComponent } from '@app/components/record-absence/record-absence.component';
import { RefresherComponent } from '@app/components/refresher/refresher.component';
import type { ChangeableRecords, RecordKind } from '@app/core/records/record-changes';
import type { ShownRecord } from '@app/core/records/shown-record';
import { recordNumber } from '@app/core/shared/record-number';
import { LoaderProvider } from '@app/core/ui/loader.provider';
import { NavService } from '@app/core/ui/nav.service';
import { PageLinks } from '@app/services/permissions/page-links.service';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { NavController } from '@ionic/angular/nav-controller';
import { LibFooterItemComponent } from '@kit/footer/lib-footer-item.component';
import { LibFooterComponent } from '@kit/footer/lib-footer.component';
import { LibHeaderButtonComponent } from '@kit/headers/lib-header-button.component';
import { LibPageHeaderComponent } from '@kit/headers/lib-page-header.component';
import { AttachIconComponent } from '@kit/icons/attach-icon.component';
import { DotIndicatorIconComponent } from '@kit/icons/dot-indicator-icon.component';
import { MenuOutline28IconComponent } from '@kit/icons/menu-outline-28-icon.component';
import { SelectionPlusBold24IconComponent } from '@kit/icons/selection-plus-bold-24-icon.component';
import { LibBadgeComponent } from '@kit/people/lib-badge.component';
import { LibIconHostComponent } from '@kit/presenters/lib-icon-host.component';
import { TranslatePipe } from '@ngx-translate/core';
import { CardBodyDirective } from './card-body.directive';
import type { RecordLink, FooterLink } from './record-link';

/**
 * The whole page of a record. It opens the record that the page's path names, or says why there is none, and has links
 * to what belongs to the record. The content comes as the template `[cardBody]`, more buttons for the header as
 * `#buttons`.
 */
@Component({
  selector: 'app-card-frame',
  imports: [
    AttachIconComponent,
    DotIndicatorIconComponent,
    IonContent,
    IonFooter,
    LibBadgeComponent,
    LibFooterComponent,
    LibFooterItemComponent,
    LibHeaderButtonComponent,
    LibIconHostComponent,
    LibPageHeaderComponent,
    MenuOutline28IconComponent,
    NgTemplateOutlet,
    RecordAbsenceComponent,
    RefresherComponent,
    SelectionPlusBold24IconComponent,
    StoredCopyNoticeComponent,
    TranslatePipe,
  ],
  // A title written as a plain attribute would also be the page's tooltip, and its name for screen readers.
  host: { class: 'ion-page', '[attr.title]': 'null' },
  templateUrl: './card-frame.component.html',
  styles: `
    .body {
      display: flex;
      flex-direction: column;
      gap: 10px;
      padding: var(--page-edge) var(--column-edge) 24px;
    }
    .dot {
      position: absolute;
      top: 8px;
      right: 8px;
      color: var(--accent);
    }
    .label + lib-badge {
      margin-inline-start: 4px;
    }
    attach-icon {
      display: none;
    }
    /* On a narrow phone an icon replaces the label, to leave room for the title. Screen readers still read it. */
    @media (max-width: 359px) {
      attach-icon {
        display: inline-flex;
        vertical-align: middle;
      }
      .label {
        position: absolute;
        clip-path: inset(50%);
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CardFrameComponent<K extends RecordKind, T extends ChangeableRecords[K]> implements OnInit {
  protected readonly access = inject(PageLinks);
  private readonly loaderProvider = inject(LoaderProvider);
  private readonly navController = inject(NavController);
  protected readonly navService = inject(NavService);
  private readonly paramMap = inject(ActivatedRoute).snapshot.paramMap;

  /** The key of a text. */
  readonly title = input.required<string>();
  readonly shown = input.required<ShownRecord<K, T>>();
  /** The parameter of the page's path that holds the record's number. */
  readonly pathParameter = input('id');
  /** The buttons of the footer after that of the side menu. */
  readonly links = input<readonly FooterLink[]>([]);
  readonly files = input<RecordLink>();
  /** The link to the structure plan. Its `count` is 0 when no plan has been drawn. */
  readonly plan = input<RecordLink>();

  protected readonly body = contentChild.required(CardBodyDirective, { read: TemplateRef });
  protected readonly buttons = contentChild<TemplateRef<void>>('buttons');
  protected readonly record = computed(() => this.shown().record());
  protected readonly reload = () => this.shown().load();

  ngOnInit(): void {
    const opening = this.shown().open(recordNumber(this.paramMap.get(this.pathParameter())) ?? Number.NaN);
    void this.waitFor(opening);
  }

  protected load(): Promise<boolean> {
    return this.waitFor(this.shown().load());
  }

  protected goBack(): void {
    this.navService.back();
  }

  protected open({ path, queryParams }: RecordLink): void {
    void this.navController.navigateForward([...path], { queryParams });
  }

  /** The overlay is used only as long as there is no record to read. */
  private waitFor(loading: Promise<boolean>): Promise<boolean> {
    return this.record() ? loading : this.loaderProvider.during(() => loading);
  }
}
