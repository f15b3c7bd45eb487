/**
 * Moves windows that opened before the app was drawn, such as the prompt for an update, into the app. Beside it they
 * would cover every later question.
 */
export function takeInEarlyWindows(): void {
  const windows = document.querySelectorAll('body > :is(ion-modal, ion-alert)');
  document.querySelector('ion-app')?.append(...windows);
}
