import { inject, Injector, type Type } from '@angular/core';

/**
 * Loads a service when it is first used. This is how a file opens something from a layer above its own.
 *
 * `injectLater(() => import('@app/modals/…').then((m) => m.OpenFormUseCase))`
 */
export function injectLater<T>(load: () => Promise<Type<T>>): () => Promise<T> {
  const injector = inject(Injector);
  return async () => injector.get(await load());
}
