/** The values double as style classes of the field's body. */
export enum InputFieldState {
  EMPTY = 'empty',
  FOCUS = 'focus',
  FILLED = 'filled',
}
