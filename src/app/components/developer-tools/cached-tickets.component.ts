import { ChangeDetectionStrategy, Component, computed, inject, type Type } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { entriesOf, PreloadCollection } from '@app/services/offline-cache/issue-cache-entry';
import { IssuesCacheService } from '@app/services/offline-cache/issues-cache.service';
import type { BaseIconComponent } from '@kit/icons/base-icon.component';
import { ClockOutlineIconComponent } from '@kit/icons/clock-outline-icon.component';
import { HandIconComponent } from '@kit/icons/hand-icon.component';
import { ImageFilterOutline24IconComponent } from '@kit/icons/image-filter-outline-24-icon.component';
import { InfoCircleIconComponent } from '@kit/icons/info-circle-icon.component';
import { ListCheckOutline24IconComponent } from '@kit/icons/list-check-outline-24-icon.component';
import { MessagesOutline24IconComponent } from '@kit/icons/messages-outline-24-icon.component';
import { PaymentCardOutline24IconComponent } from '@kit/icons/payment-card-outline-24-icon.component';
import { ShareExternal24IconComponent } from '@kit/icons/share-external-24-icon.component';
import { LibBadgeComponent } from '@kit/people/lib-badge.component';
import { LibIconHostComponent } from '@kit/presenters/lib-icon-host.component';
import { TranslatePipe } from '@ngx-translate/core';
import { AgeTextPipe } from './age-text.pipe';

const ICONS: Partial<Record<PreloadCollection, Type<BaseIconComponent>>> = {
  [PreloadCollection.ASSIGNEES]: HandIconComponent,
  [PreloadCollection.STATUSES]: ShareExternal24IconComponent,
  [PreloadCollection.ISSUE]: InfoCircleIconComponent,
  [PreloadCollection.HISTORY_EVENTS]: MessagesOutline24IconComponent,
  [PreloadCollection.CHECKLISTS]: ListCheckOutline24IconComponent,
  [PreloadCollection.SERVICES]: PaymentCardOutline24IconComponent,
  [PreloadCollection.NESTED_ISSUES]: ImageFilterOutline24IconComponent,
  [PreloadCollection.TIME_ENTRIES]: ClockOutlineIconComponent,
};

/** The tickets that are kept for offline work, with their states. */
@Component({
  selector: 'app-cached-tickets',
  imports: [AgeTextPipe, LibBadgeComponent, LibIconHostComponent, TranslatePipe],
  template: `
    @for (ticket of tickets(); track ticket.number) {
      <div class="row ticket" data-testid="cached-ticket">
        <div class="title">
          <lib-badge>{{ ticket.number }}</lib-badge>
          {{ 'modals.developer-tools.cache.states.' + ticket.state | translate }}
          ({{ 'modals.developer-tools.cache.levels.' + ticket.cacheLevel | translate }})
        </div>
        @for (collection of ticket.collections; track collection.name) {
          <div class="counts">
            <lib-icon-host class="icon" [icon]="collection.icon" [size]="16" />
            {{ 'modals.developer-tools.cache.collections.' + collection.name | translate }}:
            {{ 'modals.developer-tools.cache.states.' + collection.state | translate }}
            @if (collection.lastDownloaded | ageText; as age) {
              ({{ age }})
            }
          </div>
        }
      </div>
    }
  `,
  styleUrl: './developer-tools.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CachedTicketsComponent {
  private readonly cache = toSignal(inject(IssuesCacheService).issuesCache$, { initialValue: {} });

  protected readonly tickets = computed(() =>
    entriesOf(this.cache())
      .sort(([a], [b]) => (String(a) < String(b) ? -1 : 1))
      .map(([number, { state, cacheLevel, collections }]) => ({
        number,
        state,
        cacheLevel,
        collections: Object.values(PreloadCollection)
          .sort()
          .map((name) => ({ name, icon: ICONS[name], ...collections[name] })),
      })),
  );
}
