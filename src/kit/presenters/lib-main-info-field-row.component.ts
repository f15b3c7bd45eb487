import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { LibListItemComponent } from '../rows/lib-list-item.component';

@Component({
  selector: 'lib-main-info-field-row',
  imports: [LibListItemComponent],
  template: `
    <lib-list-item class="list-item" [class.with-value]="isValuePresent()">
      <span class="icon"><ng-content select="[field-icon]" /></span>
      <div class="text">
        <div class="field-title" [class.with-value]="isValuePresent()">{{ fieldName() }}</div>
        <ng-content select="[field-value]" />
      </div>
    </lib-list-item>
  `,
  styles: `
    :host {
      display: block;
    }
    .list-item {
      --content-justify-content: flex-start;
    }
    .icon {
      align-self: flex-start;
    }
    .text {
      align-self: center;
    }
    .with-value .text {
      align-self: flex-start;
    }
    .field-title {
      white-space: nowrap;
      overflow: hidden;
      text-overflow: ellipsis;
    }
    .field-title.with-value {
      font-size: var(--text-small-size);
      line-height: var(--text-small-line);
      color: var(--TEXT_FAINT_ON_LIGHT);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LibMainInfoFieldRowComponent {
  readonly fieldName = input<string>();
  readonly isValuePresent = input(false);
}
