/** The values are also CSS classes. */
export enum InputFieldState {
  EMPTY = 'empty',
  FOCUS = 'focus',
  FILLED = 'filled',
}
