import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';

@Component({
  selector: 'lib-avatar',
  template: `
    <div class="inner" [style.--inner-size]="size() - 2 + 'px'">
      @switch (type()) {
        @case ('image') {
          <div class="image" [style.background-image]="image()"></div>
        }
        @case ('custom') {
          <div class="custom"><ng-content /></div>
        }
        @case ('initials') {
          <div class="initials">{{ initials() }}</div>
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
      width: var(--inner-size);
      height: var(--inner-size);
      border: var(--border-width) solid var(--border-color);
      border-radius: 50%;
      font-size: calc(var(--inner-size) / 2);
      font-weight: 600;
      line-height: var(--inner-size);
      overflow: hidden;
    }
    .image,
    .custom,
    .initials {
      height: 100%;
      text-align: center;
      text-transform: uppercase;
      color: var(--color);
      background: var(--background-color);
    }
    .image {
      background: center / cover;
      transform: scale(var(--image-scale));
    }
    .custom {
      display: flex;
      align-items: center;
      justify-content: center;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LibAvatarComponent {
  readonly type = input<string>('initials');
  readonly initials = input<string>();
  readonly avatarUrl = input<string | null>();
  readonly size = input(24);

  /** Quoted, since an address may hold brackets and blanks. */
  protected readonly image = computed(() => `url(${JSON.stringify(this.avatarUrl() ?? '')})`);
}
