import type { KeyboardKeyframe } from '@kit/directives/keyboard-flying.directive';

/** One keyframe for each pixel, since a custom property does not move smoothly between two of them. */
export function keyboardKeyframes(keyboardHeight: number): KeyboardKeyframe[] {
  const rising = Array.from({ length: keyboardHeight }, (_, pixel) => ({
    offset: pixel / keyboardHeight,
    '--keyboard-offset': `${pixel + 1}px`,
  }));
  return [...rising, { offset: 1, '--keyboard-offset': `${keyboardHeight}px` }];
}
