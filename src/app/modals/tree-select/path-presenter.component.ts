import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { TreePathElement } from '@app/models/tree-page';
import { ArrowRightOutline24IconComponent } from '@kit/icons/arrow-right-outline-24-icon.component';
import { InheritanceItemClassPipe } from './inheritance-item-class.pipe';

/** The path of an entry in its tree. */
@Component({
  selector: 'path-presenter',
  imports: [ArrowRightOutline24IconComponent, InheritanceItemClassPipe],
  template: `
    @for (element of path(); track $index; let isLast = $last) {
      <span>
        @if (element.type | inheritanceItemClass; as icon) {
          <i [class]="icon"></i>
        }
        {{ element.name || element.title }}
        @if (!isLast) {
          <arrow-right-outline-24-icon width="12" height="12" />
        }
      </span>
    }
  `,
  styles: `
    :host {
      display: block;
      font-size: var(--text-small-size);
      line-height: var(--text-small-line);
      color: var(--TEXT_FAINT_ON_LIGHT);
      overflow-wrap: anywhere;
    }
    /* Keeps an icon on the line of its name. */
    span {
      display: inline-block;
      margin-inline-end: 4px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PathPresenterComponent {
  readonly path = input<readonly TreePathElement[]>([]);
}
