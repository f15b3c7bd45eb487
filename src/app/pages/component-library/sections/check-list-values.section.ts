import { ChangeDetectionStrategy, Component, inject, signal, type Type } from '@angular/core';
import { flattenChecklistTree } from '@app/core/shared/check-list-tree';
import { CheckListItemsRepository } from '@app/data/repositories/check-list-items.repository';
import type { CheckListItem } from '@app/models/check-list-item';
import { CompletionResultModalComponent } from '@app/pages/issue-card/check-lists/parameters/completion-result-modal.component';
import { EditCheckListItemParametersModalComponent } from '@app/pages/issue-card/check-lists/parameters/edit-check-list-item-parameters-modal.component';
import { ParameterIconComponent } from '@app/pages/issue-card/check-lists/parameters/parameter-icon.component';
import { ShowCheckListItemParametersModalComponent } from '@app/pages/issue-card/check-lists/parameters/show-check-list-item-parameters-modal.component';
import type { ModalOptions } from '@ionic/angular';
import { ModalController } from '@ionic/angular/modal-controller';
import { LibSimpleButtonComponent } from '@kit/rows/lib-simple-button.component';
import { LibraryExampleComponent } from '../library-example.component';
import { injectSay } from '../sample-text';

const SHEET = { breakpoints: [0, 0.3], initialBreakpoint: 0.3, handle: true };

/** Needs a signed-in agent, whose tickets give the points. */
@Component({
  selector: 'app-check-list-values-section',
  imports: [LibSimpleButtonComponent, LibraryExampleComponent, ParameterIconComponent],
  template: `
    <app-library-example
      name="Icons of a point"
      code='<app-parameter-icon type="quantity" text="2.5" [required]="true" [filled]="true" />'
    >
      <div class="icons">
        <app-parameter-icon type="text" [required]="true" />
        <app-parameter-icon type="files" [filled]="true" />
        <app-parameter-icon type="string" [required]="true" [filled]="true" />
        <app-parameter-icon type="quantity" text="2.5" />
        <app-parameter-icon type="execution-time" text="1:30" />
      </div>
    </app-library-example>
    <app-library-example
      name="Values of a point"
      code="modalController.create({ component: EditCheckListItemParametersModalComponent, componentProps: { initialItemState, issueTitle, activitySource } })"
    >
      <label>{{ say('Заявка', 'Ticket') }} <input #number type="number" value="1261" /></label>
      <lib-simple-button id="load-points" class="outline" (click)="load(number.valueAsNumber)">
        {{ say('Загрузить', 'Load') }}
      </lib-simple-button>
      @for (point of points(); track point.id) {
        <div class="point" [attr.data-point]="$index">
          <span class="name">{{ point.name }}</span>
          <lib-simple-button class="enter outline" (click)="enter(point)">{{
            say('Ввести', 'Enter')
          }}</lib-simple-button>
          <lib-simple-button class="show outline" (click)="show(point)">{{
            say('Показать', 'Show')
          }}</lib-simple-button>
          @if (point.completion_options?.length) {
            <lib-simple-button class="result outline" (click)="chooseResult(point)">{{
              say('Итог', 'Result')
            }}</lib-simple-button>
          }
        </div>
      }
    </app-library-example>
    <app-library-example name="Last answer">
      <output>{{ answer() }}</output>
    </app-library-example>
  `,
  styles: `
    .icons {
      display: flex;
      flex-wrap: wrap;
      gap: 10px;
    }
    .point {
      display: flex;
      flex-wrap: wrap;
      gap: 8px;
      margin-top: 14px;
    }
    .name {
      width: 100%;
    }
    output {
      overflow-wrap: anywhere;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CheckListValuesSection {
  protected readonly say = injectSay();
  private readonly checkListItemsRepository = inject(CheckListItemsRepository);
  private readonly modalController = inject(ModalController);

  protected readonly points = signal<CheckListItem[]>([]);
  protected readonly answer = signal('');

  protected async load(number: number): Promise<void> {
    const items = await this.checkListItemsRepository.getCheckListItems(number);
    this.points.set(flattenChecklistTree(items ?? []).filter(({ item_type }) => item_type === 'point'));
  }

  protected enter(initialItemState: CheckListItem): Promise<void> {
    return this.open(EditCheckListItemParametersModalComponent, {
      componentProps: {
        initialItemState,
        issueTitle: this.say('Заявка', 'Ticket'),
        activitySource: 'mobile_card',
      },
    });
  }

  protected show({ issue_sequential_id: issueId, id: itemId }: CheckListItem): Promise<void> {
    return this.open(ShowCheckListItemParametersModalComponent, { componentProps: { issueId, itemId } });
  }

  protected chooseResult(item: CheckListItem): Promise<void> {
    return this.open(CompletionResultModalComponent, { componentProps: { item }, ...SHEET });
  }

  private async open(component: Type<unknown>, options: Omit<ModalOptions, 'component'>): Promise<void> {
    const modal = await this.modalController.create({ component, ...options });
    await modal.present();
    const { data } = await modal.onDidDismiss<unknown>();
    this.answer.set(data ? JSON.stringify(data) : this.say('Вернулись назад', 'Went back'));
  }
}
