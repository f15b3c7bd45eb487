import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import type { StoredTicket } from '@app/services/developer-tools/local-data.service';
import { AttachIconComponent } from '@kit/icons/attach-icon.component';
import { ClockOutlineIconComponent } from '@kit/icons/clock-outline-icon.component';
import { HandIconComponent } from '@kit/icons/hand-icon.component';
import { ImageFilterOutline24IconComponent } from '@kit/icons/image-filter-outline-24-icon.component';
import { ListCheckOutline24IconComponent } from '@kit/icons/list-check-outline-24-icon.component';
import { MessagesOutline24IconComponent } from '@kit/icons/messages-outline-24-icon.component';
import { PaymentCardOutline24IconComponent } from '@kit/icons/payment-card-outline-24-icon.component';
import { HumanFileSizePipe } from '@kit/pipes/human-file-size.pipe';
import { LibSimpleButtonComponent } from '@kit/rows/lib-simple-button.component';

@Component({
  selector: 'app-stored-tickets',
  imports: [
    AttachIconComponent,
    ClockOutlineIconComponent,
    HandIconComponent,
    HumanFileSizePipe,
    ImageFilterOutline24IconComponent,
    LibSimpleButtonComponent,
    ListCheckOutline24IconComponent,
    MessagesOutline24IconComponent,
    PaymentCardOutline24IconComponent,
  ],
  template: `
    <lib-simple-button class="outline" data-testid="clear-database" (click)="clearDatabase.emit()">
      Очистить БД и кеш
    </lib-simple-button>
    @if (tickets().length) {
      <div class="row head">
        <span>Заявки ({{ tickets().length }})</span>
        <span>Данные БД</span>
      </div>
    }
    @for (ticket of tickets(); track ticket.number) {
      <div class="row ticket" data-testid="stored-ticket">
        <div class="title">#{{ ticket.number }} {{ ticket.title }}</div>
        <div class="counts">
          <messages-outline-24-icon width="16" height="16" />{{ ticket.historyEvents }}
          <list-check-outline-24-icon width="16" height="16" />{{ ticket.checkListItems }}
          <hand-icon width="16" height="16" />{{ ticket.assignees }}
          <payment-card-outline-24-icon width="16" height="16" />{{ ticket.services }}
          <image-filter-outline-24-icon width="16" height="16" />{{ ticket.nestedIssues }}
          <clock-outline-icon width="16" height="16" />{{ ticket.timeEntries }}
          <attach-icon width="16" height="16" />{{ ticket.attachments }} ({{
            ticket.attachmentsSize | humanFileSize
          }})
        </div>
      </div>
    }
  `,
  styleUrl: './developer-tools.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class StoredTicketsComponent {
  readonly tickets = input.required<StoredTicket[]>();
  readonly clearDatabase = output();
}
