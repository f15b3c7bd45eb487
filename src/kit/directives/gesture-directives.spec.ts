import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { DeviceKeyboard } from '@device/keyboard/device-keyboard';
import { DeviceKeyboardFake } from '@device/keyboard/device-keyboard.fake';
import type { GestureConfig } from '@ionic/angular';
import { AnimationController } from '@ionic/angular/animation-controller';
import { GestureController } from '@ionic/angular/gesture-controller';
import { KitServicesFake } from '../testing/kit-services.fake';
import { KeyboardFlyingDirective } from './keyboard-flying.directive';
import { LongPressDirective } from './long-press.directive';
import { WithSpoilersDirective } from './with-spoilers.directive';
import { WithSwipeBackDirective } from './with-swipe-back.directive';

const SPOILER = `
  <div class="ckeditor-spoiler">
    <div class="ckeditor-spoiler-title"><i class="ckeditor-spoiler-toggle ckeditor-spoiler-hide-icon"></i><b>Steps</b></div>
    <div class="ckeditor-spoiler-content">Close the valve</div>
  </div>
  <u>After</u>`;

@Component({
  imports: [KeyboardFlyingDirective, LongPressDirective, WithSpoilersDirective, WithSwipeBackDirective],
  template: `
    <p longPress (press)="events.push($event)"></p>
    <main withSwipeBack [swipeBackDisabled]="isSwipeDisabled()" (backSwiped)="events.push('back')"></main>
    <article withSpoilers [innerHTML]="html" (spoilerToggled)="events.push('toggled')"></article>
    @if (hasFooter()) {
      <footer keyboardFlying [isNeedRotate]="isRotated()" [isHideTransitionDisabled]="true"></footer>
    }
    @if (hasList()) {
      <ul keyboardFlying></ul>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
class GesturesComponent {
  readonly html = SPOILER;
  readonly events: unknown[] = [];
  readonly isSwipeDisabled = signal(false);
  readonly isRotated = signal(false);
  readonly hasFooter = signal(true);
  readonly hasList = signal(false);
}

/** Notes what is played, as the framework's animation would play it. */
class AnimationFake {
  readonly played: Record<string, unknown>[] = [];
  private settings: Record<string, unknown> = {};
  private readonly chain: Record<string, (value?: unknown) => unknown> = {};

  create(): unknown {
    for (const name of ['addElement', 'easing', 'keyframes', 'direction', 'duration']) {
      this.chain[name] = (value) => {
        this.settings = { ...this.settings, [name]: value };
        return this.chain;
      };
    }
    this.chain['play'] = () => this.played.push(this.settings);
    return this.chain;
  }
}

describe('gesture and keyboard directives', () => {
  let app: KitServicesFake;
  let keyboard: DeviceKeyboardFake;
  let animation: AnimationFake;
  let gestures: GestureConfig[];

  function show(settings: (page: GesturesComponent) => void = () => undefined) {
    const gestureController = {
      create: (config: GestureConfig) => {
        gestures.push(config);
        return { enable: () => undefined, destroy: () => gestures.pop() };
      },
    };
    TestBed.configureTestingModule({
      providers: [
        app.provide(),
        { provide: DeviceKeyboard, useValue: keyboard },
        { provide: AnimationController, useValue: animation },
        { provide: GestureController, useValue: gestureController },
      ],
    });
    const fixture = TestBed.createComponent(GesturesComponent);
    settings(fixture.componentInstance);
    fixture.detectChanges();
    const page = fixture.nativeElement as HTMLElement;
    return {
      fixture,
      events: fixture.componentInstance.events,
      find: (tag: string) => page.querySelector(tag)!,
    };
  }

  beforeEach(() => {
    app = new KitServicesFake();
    keyboard = new DeviceKeyboardFake();
    animation = new AnimationFake();
    gestures = [];
  });

  describe('a long press', () => {
    beforeEach(() => vi.useFakeTimers());
    afterEach(() => vi.useRealTimers());

    function touch(type: string, x = 0): TouchEvent {
      const event = new Event(type, { cancelable: true });
      return Object.assign(event, { touches: [{ clientX: x, clientY: 0 }] }) as unknown as TouchEvent;
    }

    it.each([
      ['held still', [0], 700, true],
      ['let go too early', [0], 699, false],
      ['moved by 20 px', [20], 700, true],
      ['moved by 21 px', [21], 700, false],
      ['that strays and returns', [60, 5], 700, true],
    ])('is a touch %s: %j px in %d ms', (_, moves, time, isPress) => {
      const { find, events } = show();
      const [start, end] = [touch('touchstart'), touch('touchend')];
      find('p').dispatchEvent(start);
      moves.forEach((x) => find('p').dispatchEvent(touch('touchmove', x)));
      vi.advanceTimersByTime(time);
      find('p').dispatchEvent(end);
      vi.runAllTimers();
      expect(events).toEqual(isPress ? [start] : []);
      expect(end.defaultPrevented).toBe(isPress);
    });

    it('is none when the system takes the touch away', () => {
      const { find, events } = show();
      find('p').dispatchEvent(touch('touchstart'));
      find('p').dispatchEvent(touch('touchcancel'));
      vi.runAllTimers();
      expect(events).toEqual([]);
    });

    it('ends with its host', () => {
      const { find, events, fixture } = show();
      find('p').dispatchEvent(touch('touchstart'));
      fixture.destroy();
      vi.runAllTimers();
      expect(events).toEqual([]);
    });
  });

  it.each([
    [149, 71, 0, true],
    [149, 80, -200, true],
    [150, 71, 0, false],
    [149, 70, 0, false],
    [149, 80, 90, false],
  ])('a swipe from %d by %d, %d leaves the page: %s', (startX, deltaX, deltaY, isBack) => {
    const { events } = show();
    gestures[0].onEnd?.({ startX, deltaX, deltaY } as Parameters<NonNullable<GestureConfig['onEnd']>>[0]);
    expect(events).toEqual(isBack ? ['back'] : []);
  });

  it('a page that began without swiping never has it', () => {
    const { fixture } = show((page) => page.isSwipeDisabled.set(true));
    fixture.componentInstance.isSwipeDisabled.set(false);
    fixture.detectChanges();
    expect(gestures).toEqual([]);
  });

  it('a tap on its title closes and opens a spoiler', () => {
    const { find, events } = show();
    const content = find('.ckeditor-spoiler-content') as HTMLElement;
    const state = () => [content.style.display, find('i').className.split('-').at(-2)];
    find('u').dispatchEvent(new Event('click', { bubbles: true }));
    expect(state()).toEqual(['', 'hide']);
    find('b').dispatchEvent(new Event('click', { bubbles: true }));
    expect(state()).toEqual(['none', 'show']);
    find('b').dispatchEvent(new Event('click', { bubbles: true }));
    expect(state()).toEqual(['block', 'hide']);
    expect(events).toEqual(['toggled', 'toggled']);
  });

  describe('the keyboard', () => {
    it.each([
      [false, '0deg'],
      [true, '180deg'],
    ])('lifts its follower on iOS, upside down: %s', (isRotated, angle) => {
      app.ios = true;
      const { find } = show((page) => page.isRotated.set(isRotated));
      keyboard.height$.next(0);
      keyboard.height$.next(300);
      expect(animation.played).toMatchObject([
        {
          keyframes: [{ offset: 1, transform: `translateY(-300px) rotate(${angle})` }],
          direction: 'normal',
          duration: 250,
          easing: 'cubic-bezier(.17,.54,.42,.79)',
        },
      ]);
      expect(find('footer').outerHTML).toContain('keyboardflying="true" style="--keyboard-height: 300px"');
      keyboard.height$.next(340);
      expect(find('footer').getAttribute('style')).toBe('--keyboard-height: 340px');
      keyboard.height$.next(0);
      expect(animation.played.slice(1)).toMatchObject([
        {
          keyframes: [{ transform: `translateY(-340px) rotate(${angle})` }],
          direction: 'reverse',
          duration: 0,
        },
      ]);
      expect(find('footer[keyboardflying]')).toBeNull();
    });

    it('leaves the page its height only while a follower is on the screen', () => {
      app.ios = true;
      const { fixture, find } = show();
      const page = fixture.nativeElement as HTMLElement;
      document.body.append(page);
      const mode = (change: () => unknown) => {
        change();
        fixture.detectChanges();
        return keyboard.mode;
      };
      expect(keyboard.mode).toBe('none');
      expect(mode(() => page.dispatchEvent(new Event('ionViewDidLeave')))).toBe('native');
      expect(mode(() => page.dispatchEvent(new Event('ionViewDidEnter')))).toBe('none');
      expect(mode(() => fixture.componentInstance.hasList.set(true))).toBe('none');
      expect(mode(() => fixture.componentInstance.hasFooter.set(false))).toBe('none');
      expect(find('footer')).toBeNull();
      expect(mode(() => fixture.componentInstance.hasList.set(false))).toBe('native');
      keyboard.height$.next(300);
      expect(animation.played).toEqual([]);
      page.remove();
    });

    it('is left alone on Android', () => {
      show();
      expect(keyboard.height$.observed).toBe(false);
    });
  });
});
