import { inject, Injector, type Type } from '@angular/core';

/**
 * For a service that opens what stands above its caller: it is loaded with its first use.
 *
 * `injectLater(() => import('@app/modals/…').then((m) => m.OpenFormUseCase))`
 */
export function injectLater<T>(load: () => Promise<Type<T>>): () => Promise<T> {
  const injector = inject(Injector);
  return async () => injector.get(await load());
}
