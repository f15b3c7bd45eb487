import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';

@Component({
  selector: 'lib-avatar',
  template: `
    <div class="inner" [class]="type()" [style.--inner-size]="size() - 2 + 'px'">
      @switch (type()) {
        @case ('image') {
          <div class="picture" [style.background-image]="image()"></div>
        }
        @case ('custom') {
          <ng-content />
        }
        @case ('initials') {
          {{ initials() }}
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
      text-transform: uppercase;
      color: var(--color);
      overflow: hidden;
    }
    .custom,
    .initials {
      display: flex;
      align-items: center;
      justify-content: center;
      background: var(--background-color);
    }
    .picture {
      height: 100%;
      background: center / cover;
      transform: scale(var(--image-scale));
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
