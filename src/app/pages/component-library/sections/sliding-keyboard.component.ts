import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { DeviceKeyboard } from '@device/keyboard/device-keyboard';
import { KeyboardFlyingDirective } from '@kit/directives/keyboard-flying.directive';
import { LibSimpleButtonComponent } from '@kit/rows/lib-simple-button.component';
import { KeyboardResizing } from '@kit/services/keyboard-resizing';
import { PlatformDefinitionService } from '@kit/services/platform-definition.service';
import { NEVER, Subject } from 'rxjs';
import { injectSay } from '../sample-text';

const HEIGHT = 120;

/** Acts like the keyboard of an iPhone, which a browser doesn't have. */
class ExampleKeyboard {
  readonly height$ = new Subject<number>();
  readonly closed$ = NEVER;
  setResizeMode = () => Promise.resolve();
}

@Component({
  selector: 'app-sliding-keyboard',
  imports: [KeyboardFlyingDirective, LibSimpleButtonComponent],
  providers: [
    KeyboardResizing,
    { provide: DeviceKeyboard, useClass: ExampleKeyboard },
    { provide: PlatformDefinitionService, useValue: { isIos: () => true } },
  ],
  template: `
    <div class="screen">
      <div class="keyboard" [class.shown]="isShown()">{{ say('клавиатура', 'keyboard') }}</div>
      <footer keyboardFlying>{{ say('Комментарий', 'Comment') }}</footer>
    </div>
    <lib-simple-button (click)="toggle()">{{
      isShown() ? say('Скрыть', 'Hide') : say('Показать', 'Show')
    }}</lib-simple-button>
  `,
  styles: `
    .screen {
      position: relative;
      height: 200px;
      margin-bottom: 12px;
      overflow: hidden;
      border-radius: var(--radius-field);
      background: var(--surface-sunken);
    }
    footer,
    .keyboard {
      position: absolute;
      right: 0;
      bottom: 0;
      left: 0;
      padding: 12px;
      background: var(--surface);
      border: 1px solid var(--line);
    }
    .keyboard {
      height: 120px;
      box-sizing: border-box;
      background: var(--line);
      text-align: center;
      translate: 0 100%;
      transition: translate 250ms cubic-bezier(0.17, 0.54, 0.42, 0.79);
    }
    .shown {
      translate: 0;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SlidingKeyboardComponent {
  protected readonly say = injectSay();
  private readonly keyboard = inject(DeviceKeyboard) as unknown as ExampleKeyboard;

  protected readonly isShown = signal(false);

  protected toggle(): void {
    this.isShown.update((isShown) => !isShown);
    this.keyboard.height$.next(this.isShown() ? HEIGHT : 0);
  }
}
