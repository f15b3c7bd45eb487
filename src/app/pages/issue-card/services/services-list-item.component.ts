import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import type { IssueService } from '@app/models/issue-service';
import { CachedImagePreviewPipe } from '@app/pipes/cached-image-preview.pipe';
import { LocaleNumberFormatPipe } from '@app/pipes/locale-number-format.pipe';
import { MoreVerticalIconComponent } from '@kit/icons/more-vertical-icon.component';
import { LibUserWithGroupComponent } from '@kit/people/lib-user-with-group.component';
import { LibIconButtonComponent } from '@kit/rows/lib-icon-button.component';
import { TranslatePipe } from '@ngx-translate/core';
import { AmountWithVatComponent } from './amount-with-vat.component';
import { ServiceLineActions } from './service-line.actions';
import { ServicesViewModel } from './services.view-model';

@Component({
  selector: 'app-services-list-item',
  imports: [
    AmountWithVatComponent,
    AsyncPipe,
    CachedImagePreviewPipe,
    LibIconButtonComponent,
    LibUserWithGroupComponent,
    LocaleNumberFormatPipe,
    MoreVerticalIconComponent,
    TranslatePipe,
  ],
  host: { class: 'surface-card' },
  templateUrl: './services-list-item.component.html',
  styleUrls: ['../../../components/entry-with-menu.css', './services-list-item.component.css'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ServicesListItemComponent {
  protected readonly actions = inject(ServiceLineActions);
  protected readonly vm = inject(ServicesViewModel);

  readonly service = input.required<IssueService>();
  /** Counted from 1. */
  readonly position = input.required<number>();
}
