import type { KeyboardKeyframe } from '@kit/directives/keyboard-flying.directive';

/** One keyframe for each pixel, since browsers don't animate a custom property smoothly. */
export function keyboardKeyframes(keyboardHeight: number): KeyboardKeyframe[] {
  const rising = Array.from({ length: keyboardHeight }, (_, pixel) => ({
    offset: pixel / keyboardHeight,
    '--keyboard-offset': `${pixel + 1}px`,
  }));
  return [...rising, { offset: 1, '--keyboard-offset': `${keyboardHeight}px` }];
}
