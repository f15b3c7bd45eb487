/*
 * What the oldest web views that the app promises lack, and the app uses. Imported before anything else. Workers load
 * without it.
 */

URL.canParse ??= (address, base) => {
  try {
    return Boolean(new URL(address, base));
  } catch {
    return false;
  }
};

AbortSignal.any ??= (signals) => {
  const either = new AbortController();
  const { signal } = either;
  for (const one of signals) {
    const abort = () => either.abort(one.reason);
    if (one.aborted) abort();
    else one.addEventListener('abort', abort, { once: true, signal });
  }
  return signal;
};

export {};
