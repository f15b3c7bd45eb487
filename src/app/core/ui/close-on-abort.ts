interface Overlay {
  dismiss(): Promise<boolean>;
  onDidDismiss(): Promise<unknown>;
}

/**
 * Closes the overlay when the signal aborts. Call it once the overlay is on the screen; the signal may have aborted by
 * then.
 */
export function closeOnAbort(overlay: Overlay, signal: AbortSignal): void {
  const close = () => void overlay.dismiss();
  if (signal.aborted) return close();
  signal.addEventListener('abort', close);
  void overlay.onDidDismiss().then(() => signal.removeEventListener('abort', close));
}
