import { ChangeDetectionStrategy, Component, input, type Type } from '@angular/core';
import type { BaseIconComponent } from '../icons/base-icon.component';
import { SanitizerPipe } from '../pipes/sanitizer.pipe';
import { LibIconHostComponent } from './lib-icon-host.component';

/** A line of text with icons. Without style variables it looks like the error of a field. */
@Component({
  selector: 'lib-text-with-icon',
  imports: [LibIconHostComponent, SanitizerPipe],
  template: `
    @if (startIcon(); as icon) {
      <lib-icon-host class="start-icon" [icon]="icon" [size]="iconSize()" />
    }
    <div class="text" [innerHTML]="text() | sanitizer"></div>
    @if (endIcon(); as icon) {
      <lib-icon-host class="end-icon" [icon]="icon" [size]="iconSize()" />
    }
  `,
  styles: `
    :host {
      --align-items: center;
      --color: var(--TEXT_CRITIC_ON_LIGHT);
      --icon-color: var(--ICON_CRITIC_ON_LIGHT);
      --icon-margin-top: 0;
      display: flex;
      align-items: var(--align-items);
      font-size: var(--text-small-size);
      line-height: var(--text-small-line);
      color: var(--color);
    }
    .text {
      min-width: 0;
      overflow-wrap: anywhere;
    }
    .start-icon,
    .end-icon {
      flex: none;
      margin: var(--icon-margin-top) 4px 0 0;
      color: var(--icon-color);
    }
    .end-icon {
      margin: var(--icon-margin-top) 0 0 4px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LibTextWithIconComponent {
  readonly text = input<string | null>();
  readonly iconSize = input(12);
  readonly startIcon = input<Type<BaseIconComponent> | null>();
  readonly endIcon = input<Type<BaseIconComponent> | null>();
}
