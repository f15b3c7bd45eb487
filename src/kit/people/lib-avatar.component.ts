import { ChangeDetectionStrategy, Component, input, linkedSignal } from '@angular/core';

/** The picture of a person, or their initials while there is no picture. */
@Component({
  selector: 'lib-avatar',
  template: `
    <div
      class="inner"
      [class]="type()"
      [class.pictured]="isPictureShown()"
      [style.--inner-size]="size() - 2 + 'px'"
    >
      @if (type() === 'custom') {
        <ng-content />
      } @else {
        {{ isPictureShown() ? '' : initials() }}
        @if (type() === 'image' && avatarUrl(); as url) {
          <img class="picture" alt="" [src]="url" (load)="isPictureShown.set(true)" />
        }
      }
    </div>
  `,
  styles: `
    :host {
      --background-color: var(--COMPLEMENT_GOLD_UP);
      --color: var(--COMPLEMENT_GOLD_DOWN);
      --border-color: var(--line-faint);
      --border-width: 1px;
      --image-scale: 1;
      display: inline-block;
      flex: none;
      vertical-align: middle;
    }
    .inner {
      position: relative;
      display: flex;
      align-items: center;
      justify-content: center;
      /* The circle grows with the initials when the phone's font size is large. */
      width: max-content;
      min-width: var(--inner-size);
      aspect-ratio: 1;
      border: var(--border-width) solid var(--border-color);
      border-radius: 50%;
      font-size: calc(var(--inner-size) / 2);
      font-weight: 600;
      line-height: 1;
      text-transform: uppercase;
      color: var(--color);
      background: var(--background-color);
    }
    .pictured {
      background: none;
      overflow: hidden;
    }
    .picture {
      position: absolute;
      inset: 0;
      width: 100%;
      height: 100%;
      object-fit: cover;
      transform: scale(var(--image-scale));
    }
    /* Hides a picture that can't be loaded, because the browser's sign for it would cover the initials. */
    .inner:not(.pictured) .picture {
      visibility: hidden;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LibAvatarComponent {
  readonly type = input<'initials' | 'image' | 'custom'>('initials');
  readonly initials = input<string>();
  readonly avatarUrl = input<string | null>();
  readonly size = input(24);

  /** Reset when the address changes. */
  protected readonly isPictureShown = linkedSignal({ source: this.avatarUrl, computation: () => false });
}
