import { ChangeDetectionStrategy, Component, reflectComponentType } from '@angular/core';
import { ClientsIconComponent } from '@kit/icons/clients-icon.component';
import { DoneCircle16IconComponent } from '@kit/icons/done-circle-16-icon.component';
import { LibContentTypeIconComponent } from '@kit/icons/lib-content-type-icon.component';
import { StockIconComponent } from '@kit/icons/stock-icon.component';
import { LibIconHostComponent } from '@kit/presenters/lib-icon-host.component';
import { LibraryExampleComponent } from '../library-example.component';
import { injectSay } from '../sample-text';
import { ALL_ICONS } from './all-icons';

@Component({
  selector: 'app-icons-section',
  imports: [
    ClientsIconComponent,
    DoneCircle16IconComponent,
    LibContentTypeIconComponent,
    LibIconHostComponent,
    LibraryExampleComponent,
    StockIconComponent,
  ],
  template: `
    <app-library-example
      name="In the colour of the text"
      code='<done-circle-16-icon width="24" height="24" />'
    >
      <span class="success">{{ say('Готово', 'Done') }} <done-circle-16-icon width="24" height="24" /></span>
    </app-library-example>
    <app-library-example
      name="In another colour"
      code='<done-circle-16-icon fill="var(--ICON_CRITIC_ON_LIGHT)" …'
    >
      <done-circle-16-icon width="24" height="24" fill="var(--ICON_CRITIC_ON_LIGHT)" />
    </app-library-example>
    <app-library-example
      name="Palette icons, plain and gray"
      code='<clients-icon class="gray" width="62" height="62" />'
    >
      <clients-icon width="62" height="62" />
      <clients-icon class="gray" width="62" height="62" />
      <stock-icon width="62" height="62" />
      <stock-icon class="gray" width="62" height="62" />
    </app-library-example>
    <app-library-example
      name="By the type of a file"
      code='<lib-content-type-icon contentType="application/pdf" …'
    >
      @for (type of contentTypes; track type) {
        <lib-content-type-icon width="24" height="24" [contentType]="type" />
      }
    </app-library-example>
    <app-library-example name="All icons">
      <div class="icons">
        @for (icon of icons; track icon.selector) {
          <div class="icon"><lib-icon-host [icon]="icon.type" />{{ icon.selector }}</div>
        }
      </div>
    </app-library-example>
  `,
  styles: `
    .success {
      color: var(--success);
    }
    .icons {
      display: grid;
      grid-template-columns: repeat(auto-fill, minmax(84px, 1fr));
      gap: 16px 8px;
    }
    .icon {
      display: flex;
      flex-direction: column;
      align-items: center;
      gap: 6px;
      font-size: 11px;
      line-height: 14px;
      text-align: center;
      color: var(--ICON_BASE_ON_LIGHT_SHIFT_UP);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IconsSection {
  protected readonly say = injectSay();
  protected readonly contentTypes = [
    'application/pdf',
    'image/png',
    'text/csv',
    'application/zip',
    'video/mp4',
  ];
  protected readonly icons = ALL_ICONS.map((type) => ({
    type,
    selector: reflectComponentType(type)?.selector,
  }));
}
