/**
 * What a start has opened before the app was drawn, such as the prompt for an update, lies beside it: above every
 * question and message that comes later.
 */
export function takeInEarlyWindows(): void {
  const windows = document.querySelectorAll('body > :is(ion-modal, ion-alert)');
  document.querySelector('ion-app')?.append(...windows);
}
