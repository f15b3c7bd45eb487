interface Overlay {
  dismiss(): Promise<boolean>;
  onDidDismiss(): Promise<unknown>;
}

/** To be called once the overlay is shown. Whoever wanted it may have gone by then, and the signal told it before. */
export function closeOnAbort(overlay: Overlay, signal: AbortSignal): void {
  const close = () => void overlay.dismiss();
  if (signal.aborted) return close();
  signal.addEventListener('abort', close);
  void overlay.onDidDismiss().then(() => signal.removeEventListener('abort', close));
}
