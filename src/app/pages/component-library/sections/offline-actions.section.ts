import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import type { AsyncAction } from '@app/models/offline-actions/async-action';
import { AsyncActionType } from '@app/models/offline-actions/async-action.base';
import { AsyncActionsQueue } from '@app/services/offline-actions/async-actions.queue';
import { LibSimpleButtonComponent } from '@kit/rows/lib-simple-button.component';
import { LibraryExampleComponent } from '../library-example.component';
import { injectSay } from '../sample-text';
import { SampleActions } from './sample-actions';

/** Needs a signed-in agent. The queued actions are really sent. */
@Component({
  selector: 'app-offline-actions-section',
  imports: [LibraryExampleComponent, LibSimpleButtonComponent],
  template: `
    <app-library-example name="Queue an action" code="asyncActionsQueue.add(action)">
      <input
        #issue
        type="number"
        aria-label="Ticket"
        [placeholder]="say('Номер заявки', 'Number of a ticket')"
      />
      <lib-simple-button id="load-ticket" (click)="sampleActions.loadTicket(issue.valueAsNumber)">
        {{ say('Загрузить', 'Load') }}
      </lib-simple-button>
      @if (sampleActions.ticket(); as ticket) {
        <p id="loaded-ticket">{{ ticket.issue.sequential_id }} {{ ticket.issue.title }}</p>
        <input #text aria-label="Text" [placeholder]="say('Комментарий или значение', 'Comment or value')" />
        @for (type of TYPES; track type) {
          <lib-simple-button
            class="outline"
            [id]="type"
            (click)="add(sampleActions.create(type, ticket, text.value))"
          >
            {{ type }}
          </lib-simple-button>
        }
        <p>
          {{ say('Сохранено на телефоне:', 'Stored on the phone:') }}
          <output id="stored-actions">{{ storedCount() }}</output>
        </p>
      }
    </app-library-example>
  `,
  styles: `
    input {
      width: 100%;
    }
    lib-simple-button {
      margin: 0 8px 8px 0;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OfflineActionsSection {
  protected readonly say = injectSay();
  private readonly asyncActionsQueue = inject(AsyncActionsQueue);
  protected readonly sampleActions = inject(SampleActions);

  protected readonly TYPES = Object.values(AsyncActionType);
  protected readonly storedCount = signal(0);

  protected async add(action: AsyncAction): Promise<void> {
    this.asyncActionsQueue.add(action);
    await this.asyncActionsQueue.whenStored(action);
    this.storedCount.update((count) => count + 1);
  }
}
