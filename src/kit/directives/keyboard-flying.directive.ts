import { booleanAttribute, DestroyRef, Directive, ElementRef, inject, input } from '@angular/core';
import { DeviceKeyboard } from '@device/keyboard/device-keyboard';
import { AnimationController } from '@ionic/angular/animation-controller';
import { KeyboardResizing } from '../services/keyboard-resizing';
import { PlatformDefinitionService } from '../services/platform-definition.service';

export type KeyboardKeyframe = Record<string, string | number> & { offset: number };
export type KeyframesGenerator = (keyboardHeight: number) => KeyboardKeyframe[];

const DURATION = 250;
const EASING = 'cubic-bezier(.17,.54,.42,.79)';
const RAISED = 'keyboardFlying';
const PAGE_ENTERED = 'ionViewDidEnter';

/**
 * On iOS the element moves up and down with the keyboard; Android makes the page smaller by itself. Styles can use the
 * attribute `keyboardFlying="true"` and the variable `--keyboard-height`. Set no inline style on the element, since it
 * would be replaced.
 */
@Directive({ selector: '[keyboardFlying]' })
export class KeyboardFlyingDirective {
  /** For an element that is turned upside down. */
  readonly isNeedRotate = input(false, { transform: booleanAttribute });
  readonly isHideTransitionDisabled = input(false, { transform: booleanAttribute });
  readonly keyframesGenerator = input<KeyframesGenerator>();

  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly keyboard = inject(DeviceKeyboard);
  private readonly resizing = inject(KeyboardResizing);
  private readonly animation = inject(AnimationController).create().addElement(this.host).easing(EASING);

  constructor() {
    if (inject(PlatformDefinitionService).isIos()) this.follow(inject(DestroyRef));
  }

  private follow(destroyRef: DestroyRef): void {
    this.resizing.ask(this, 'none');
    const gone = new AbortController();
    for (const name of [PAGE_ENTERED, 'ionViewDidLeave'])
      document.addEventListener(name, (event) => this.followPage(event), {
        capture: true,
        signal: gone.signal,
      });
    const moves = this.keyboard.height$.subscribe((height) => (height ? this.raise(height) : this.lower()));
    destroyRef.onDestroy(() => {
      this.resizing.end(this);
      gone.abort();
      moves.unsubscribe();
    });
  }

  /** Stops while another page covers this one, whose keyboard would otherwise cover fields. */
  private followPage({ type, target }: Event): void {
    if (!(target as Element).contains(this.host)) return;
    if (type === PAGE_ENTERED) this.resizing.ask(this, 'none');
    else this.resizing.end(this);
  }

  private raise(keyboardHeight: number): void {
    const keyframes = this.keyframesGenerator() ?? ((height) => this.defaultKeyframesGenerator(height));
    this.animation.keyframes(keyframes(keyboardHeight));
    // The open keyboard also tells when it grows, as for emoji. A raised element takes its new place at once.
    if (!this.isRaised()) void this.animation.direction('normal').duration(DURATION).play();
    this.host.setAttribute(RAISED, 'true');
    this.host.setAttribute('style', `--keyboard-height: ${keyboardHeight}px`);
  }

  private lower(): void {
    if (!this.isRaised()) return;
    this.animation.direction('reverse').duration(this.isHideTransitionDisabled() ? 0 : DURATION);
    void this.animation.play();
    this.host.removeAttribute(RAISED);
    this.host.setAttribute('style', '--keyboard-height: 0px');
  }

  private isRaised(): boolean {
    return this.host.getAttribute(RAISED) === 'true';
  }

  private defaultKeyframesGenerator(height: number): KeyboardKeyframe[] {
    const angle = this.isNeedRotate() ? '180deg' : '0deg';
    return [{ offset: 1, transform: `translateY(${-height}px) rotate(${angle})` }];
  }
}
